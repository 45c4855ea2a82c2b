/*
 * Turns XML layouts into trees of elements. `Load` parses a file, keeps it and gathers its
 * templates and the imported ones; `Instantiate` then walks the parsed nodes through `Build`,
 * which sends them on as plain elements, templates, repeats or slots. A `Scope` travels down that
 * walk with the values for names in braces, so the parsed file is only read and can be built from
 * again. `Translate` works later on a finished element, from the attribute texts that
 * `ApplyAttributes` kept on it.
 */
#include "engine/ui/LayoutLibrary.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/ElementTypes.h"
#include "engine/ui/Panel.h"

#include <pugixml.hpp>

#include <algorithm>
#include <stdexcept>

namespace engine {

// The nodes in `templates` are mere handles into a pugixml document, this one or that of an
// imported file, so imported files have to stay in `files_` as long as this one is used.
struct LayoutFile {
    std::string path;
    pugi::xml_document document;
    std::map<std::string, pugi::xml_node> templates; // with the imported ones
};

/// Where the builder is: what names in braces stand for, and what fills a template's slot.
struct LayoutLibrary::Scope {
    const LayoutFile* file = nullptr;
    std::map<std::string, std::string> values;
    pugi::xml_node slot; // the element whose children go there
    const Scope* slotScope = nullptr;
    int depth = 0;

    /// Replaces {name} by its value; an unknown name stays as it is.
    [[nodiscard]] std::string Fill(std::string text) const {
        for (std::size_t open = text.find('{'); open != std::string::npos;) {
            const auto close = text.find('}', open);
            if (close == std::string::npos)
                break;
            const auto found = values.find(text.substr(open + 1, close - open - 1));
            // The search goes on behind the inserted value, so braces within a value are not
            // filled again and a value holding its own name cannot loop. With i = "12", "a{i}b"
            // becomes "a12b" and the search resumes at index 3.
            const std::size_t next = found == values.end() ? close + 1 : open + found->second.size();
            if (found != values.end())
                text.replace(open, close - open + 1, found->second);
            open = text.find('{', next);
        }
        return text;
    }
};

namespace {

constexpr int kDeepest = 32; // of templates in templates: more can only be one that uses itself

constexpr int kMostCopies = 1000;

// The header passes nodes as `const void*` and so needs no pugixml; this turns the pointer from
// `internal_object()` back into a handle.
pugi::xml_node AsNode(const void* node) {
    return pugi::xml_node(static_cast<pugi::xml_node_struct*>(const_cast<void*>(node)));
}

std::vector<std::string> SplitList(const std::string& text) {
    std::vector<std::string> result;
    // One bar anywhere makes bars the separator, so entries may hold spaces: "big sword | axe"
    // gives "big sword" and "axe". Empty entries are kept then, which keeps parallel lists in
    // step; between spaces they are dropped.
    const bool hasBars = text.find('|') != std::string::npos;
    for (const auto& part : text::Split(text, hasBars ? '|' : ' '))
        if (auto trimmed = text::Trim(part); hasBars || !trimmed.empty())
            result.push_back(std::move(trimmed));
    return result;
}

} // namespace

// The path as written is tried before the endings. A file that exists but gives no sprite does not
// end the search.
SpritePtr FindPicture(const Files& files, const std::string& path) {
    for (const char* ending : {"", ".svg", ".webp", ".png"})
        if (files.Exists(path + ending))
            if (auto sprite = Sprite::FromFile(files, path + ending))
                return sprite;
    return nullptr;
}

LayoutLibrary::LayoutLibrary(Panel& panel) : panel_(panel) {}
LayoutLibrary::~LayoutLibrary() = default;

// Files are kept under the path as asked for, so two spellings of one file are parsed twice. When
// loading throws, the entry stays null and the next call tries again. The returned reference stays
// good as the map grows, because the file sits behind a pointer.
const LayoutFile& LayoutLibrary::Load(const std::string& path) {
    auto& file = files_[path];
    if (file)
        return *file;
    std::string name = path;
    if (!panel_.GetFiles().Exists(name))
        name = "layouts/" + path + (path.ends_with(".xml") ? "" : ".xml");
    const auto text = panel_.GetFiles().Read(name);
    if (!text)
        throw std::runtime_error("the layout document " + path + " is missing");
    auto loaded = std::make_unique<LayoutFile>();
    loaded->path = path;
    const auto result = loaded->document.load_buffer(text->data(), text->size());
    if (!result) {
        const auto line =
            1 + std::count(text->begin(),
                           text->begin() + std::min<std::ptrdiff_t>(
                                               result.offset, static_cast<std::ptrdiff_t>(text->size())),
                           '\n');
        throw std::runtime_error(path + ", line " + std::to_string(line) + ": " + result.description());
    }
    const pugi::xml_node root = loaded->document.document_element();
    for (const auto& style : SplitList(root.attribute("styles").value()))
        panel_.AddStyles(style);
    for (const auto& import : root.children("import")) {
        const auto& templates = Load(import.attribute("src").value()).templates;
        // `insert` leaves names that are there already, so of two imports with the same template
        // the first wins. The file's own templates are assigned afterwards and replace imported
        // ones.
        loaded->templates.insert(templates.begin(), templates.end());
    }
    for (const auto& defined : root.children("template"))
        loaded->templates[defined.attribute("name").value()] = defined;
    return *(files_[path] = std::move(loaded));
}

ElementPtr LayoutLibrary::Instantiate(const std::string& path) {
    const LayoutFile& file = Load(path);
    auto root = std::make_shared<Element>();
    Scope scope;
    scope.file = &file;
    // Building starts with the children of the document element; the returned root is a plain
    // holder for them.
    Build(scope, file.document.document_element().internal_object(), *root);
    return root;
}

// Walks the children of `nodes`, not the node itself. The order of the tests is a rule: a template
// named like an element type takes its place, but the tags tested before it cannot be redefined.
void LayoutLibrary::Build(const Scope& scope, const void* nodes, Element& parent) {
    for (const auto& node : AsNode(nodes).children()) {
        if (node.type() != pugi::node_element)
            continue;
        const std::string tag = node.name();
        const auto defined = scope.file->templates.find(tag);
        if (tag == "template" || tag == "import")
            continue;
        if (tag == "slot") {
            // The slot's content is built in the scope where the template was used, so its names
            // in braces mean what they mean there. Outside a template there is no such scope and
            // nothing is built.
            if (scope.slotScope)
                Build(*scope.slotScope, scope.slot.internal_object(), parent);
        } else if (tag == "repeat") {
            Repeat(scope, node.internal_object(), parent);
        } else if (defined != scope.file->templates.end()) {
            BuildTemplate(scope, node.internal_object(), defined->second.internal_object(), parent);
        } else {
            BuildElement(scope, node.internal_object(), parent);
        }
    }
}

// Makes as many copies as the larger of `count` and the longest list. With count="2", from="5" and
// item="a|b|c" there are three, in which {i} is 5, 6, 7 and {item} is a, b, c; a shorter list
// gives empty text once it has run out.
void LayoutLibrary::Repeat(const Scope& scope, const void* repeated, Element& parent) {
    const pugi::xml_node node = AsNode(repeated);
    std::map<std::string, std::vector<std::string>> lists;
    std::size_t count = 0;
    for (const auto& attribute : node.attributes()) {
        const std::string name = attribute.name(), value = scope.Fill(attribute.value());
        if (name == "from")
            continue;
        if (name == "count") {
            count = std::max(count,
                             static_cast<std::size_t>(std::clamp(std::atoi(value.c_str()), 0, kMostCopies)));
            continue;
        }
        lists[name] = SplitList(value);
        count = std::max(count, lists[name].size());
    }
    const int from = node.attribute("from").as_int(1);
    for (std::size_t i = 0; i < count; ++i) {
        // A fresh copy of the outer scope for this round; values set here hide outer ones of the
        // same name.
        Scope inner = scope;
        inner.values["i"] = std::to_string(from + static_cast<int>(i));
        for (const auto& [name, list] : lists)
            inner.values[name] = i < list.size() ? list[i] : "";
        Build(inner, repeated, parent);
    }
}

void LayoutLibrary::BuildTemplate(const Scope& scope, const void* usedNode, const void* definedNode,
                                  Element& parent) {
    const pugi::xml_node used = AsNode(usedNode), defined = AsNode(definedNode);
    if (scope.depth >= kDeepest)
        throw std::runtime_error(scope.file->path + ": the template " + defined.attribute("name").value() +
                                 " uses itself");
    // The template does not see its user's names; values reach it through its parameters. Its
    // attributes other than `name` declare these and hold their defaults. For a template with
    // title="none", used with title="A" classes="x", {title} becomes "A" and `classes` goes to the
    // first element built.
    Scope inner;
    inner.file = scope.file;
    inner.slot = used;
    // Points to the caller's scope on the stack, which holds because the building below ends
    // before this call returns.
    inner.slotScope = &scope;
    inner.depth = scope.depth + 1;
    for (const auto& parameter : defined.attributes())
        if (std::string_view(parameter.name()) != "name")
            inner.values[parameter.name()] = parameter.value();
    // What is no parameter belongs to the template's first element.
    Attributes rest;
    for (const auto& given : used.attributes())
        if (inner.values.contains(given.name()))
            inner.values[given.name()] = scope.Fill(given.value());
        else
            rest.Set(given.name(), scope.Fill(given.value()));
    // The parent may have children already, so this count is the index at which the template's
    // first element will land. If the template builds none, the remaining attributes are dropped.
    const int before = parent.ChildCount();
    Build(inner, definedNode, parent);
    if (parent.ChildCount() > before && !rest.All().empty())
        ApplyAttributes(parent.Child(before), std::move(rest));
}

void LayoutLibrary::BuildElement(const Scope& scope, const void* elementNode, Element& parent) {
    const pugi::xml_node node = AsNode(elementNode);
    ElementPtr element = ElementTypes::Make(node.name());
    if (!element) {
        Log::Error(scope.file->path + ": there is no element or template called " + node.name());
        // A plain element stands in for the unknown one, so that its children are still built.
        element = std::make_shared<Element>();
    }
    Attributes attributes;
    for (const auto& attribute : node.attributes())
        attributes.Set(attribute.name(), scope.Fill(attribute.value()));
    parent.Add(element);
    ApplyAttributes(*element, std::move(attributes));
    Build(scope, elementNode, *element);
    // Has to wait until the children are built, as it is meant for them too.
    if (std::string_view(node.attribute("picking").value()) == "ignore-all")
        element->SetPickingRecursive(Picking::Ignore);
}

void LayoutLibrary::ApplyAttributes(Element& element, Attributes attributes) const {
    if (attributes.Has("name"))
        element.name = attributes.Text("name");
    auto translated = std::make_unique<Attributes>();
    // The loop runs over a copy because it changes `attributes` on the way.
    const auto written = attributes;
    for (const auto& [name, value] : written.All())
        if (value.find('@') != std::string::npos && name != "name") {
            translated->Set(name, value);
            attributes.Set(name, Translated(value));
        }
    element.ReadAttributes(attributes);
    if (!translated->All().empty())
        element.translated_ = std::move(translated);
}

/// "@Key", or several of them between bars.
std::string LayoutLibrary::Translated(const std::string& value) const {
    // Parts without "@" stay as they are: in "@Yes|No" only the first is looked up, under the key
    // "Yes". The bar behind the last part is taken off again at the end.
    std::string result;
    for (const auto& part : text::Split(value, '|'))
        result += (part.starts_with('@') ? panel_.Translated(part.substr(1)) : part) + '|';
    result.pop_back();
    return result;
}

void LayoutLibrary::Translate(Element& element) const {
    if (!element.translated_)
        return;
    Attributes attributes;
    const auto kept = *element.translated_;
    for (const auto& [name, value] : kept.All())
        attributes.Set(name, Translated(value));
    element.ReadAttributes(attributes);
    *element.translated_ = kept; // reading them counted as code's own doing
}

} // namespace engine
