/*
 * Turns the tag names of layout documents into new elements. One table maps each name to a
 * function that makes the element; Make looks names up in it and AddMaker extends it.
 */
#include "engine/ui/ElementTypes.h"

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/ImageElement.h"
#include "engine/ui/IntegerField.h"
#include "engine/ui/ListView.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/RadialProgress.h"
#include "engine/ui/RadioGroup.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"

#include <unordered_map>

namespace engine {
namespace {

using Makers = std::unordered_map<std::string, std::function<ElementPtr()>>;

template <typename T>
ElementPtr Make() {
    return std::make_shared<T>();
}

// Built on the first call rather than at program start, so makers can be added from the
// initialisers of other files, whatever order those run in.
Makers& AllMakers() {
    static Makers makers{{"Element", Make<Element>},
                         {"Label", Make<Label>},
                         {"Button", Make<Button>},
                         {"Image", Make<ImageElement>},
                         {"TextField", Make<TextField>},
                         {"IntegerField", Make<IntegerField>},
                         {"Slider", Make<Slider>},
                         {"IntegerSlider", Make<IntegerSlider>},
                         {"DropDown", Make<DropDown>},
                         {"Toggle", Make<Toggle>},
                         {"RadioGroup", Make<RadioGroup>},
                         {"ProgressBar", Make<ProgressBar>},
                         {"RadialProgress", Make<RadialProgress>},
                         {"ScrollView", Make<ScrollView>},
                         {"ListView", Make<ListView>}};
    return makers;
}

} // namespace

void ElementTypes::AddMaker(const std::string& name, std::function<ElementPtr()> make) {
    // A name added again replaces the earlier maker, the engine's own included.
    AllMakers()[name] = std::move(make);
}

ElementPtr ElementTypes::Make(const std::string& name) {
    // The maker runs on every call, so two elements of one tag are separate objects. Callers must
    // be ready for null.
    const auto found = AllMakers().find(name);
    return found == AllMakers().end() ? nullptr : found->second();
}

} // namespace engine
