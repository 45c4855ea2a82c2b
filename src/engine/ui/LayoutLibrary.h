#pragma once

#include "engine/render/Sprite.h"
#include "engine/ui/Element.h"

#include <map>
#include <memory>
#include <string>

namespace engine {

class Files;
class Panel;
struct LayoutFile;

/// Reads layout documents, once each, and builds elements from them as often as asked. Owned by the panel.
class LayoutLibrary {
public:
    explicit LayoutLibrary(Panel& panel);
    ~LayoutLibrary();

    ElementPtr Instantiate(const std::string& path);
    /// Gives an element its document's texts again, in the language of now.
    void Translate(Element& element) const;

private:
    struct Scope;

    const LayoutFile& Load(const std::string& path);
    void Build(const Scope& scope, const void* nodes, Element& parent);
    void BuildElement(const Scope& scope, const void* node, Element& parent);
    void BuildTemplate(const Scope& scope, const void* used, const void* defined, Element& parent);
    void Repeat(const Scope& scope, const void* node, Element& parent);
    [[nodiscard]] std::string Translated(const std::string& value) const;
    void ApplyAttributes(Element& element, Attributes attributes) const;

    Panel& panel_;
    std::map<std::string, std::unique_ptr<LayoutFile>> files_;
};

/// A picture by its path below the assets; its ending may be left out. Null when there is none.
SpritePtr FindPicture(const Files& files, const std::string& path);

} // namespace engine
