#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace engine {

class Element;

/// A layout document as part of a scene object: shown while the object is active. Its elements and their
/// handlers last as long as the component, also while it is hidden.
class LayoutDocument : public Component {
public:
    LayoutDocument(std::string path, int order = 0) : path_(std::move(path)), order_(order) {}

    [[nodiscard]] Element& Root() const { return *root_; }
    void SetOrder(int order);

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void Destroyed() override;

private:
    std::string path_;
    int order_;
    std::shared_ptr<Element> root_;
};

} // namespace engine
