#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// The card of a title in the older profile window: picture, name, reward and the way to it as a bar.
class TitleElement : public engine::Element {
public:
    static constexpr auto ActiveColor = engine::Color::FromBytes(250, 203, 33);

    TitleElement();

    [[nodiscard]] engine::Element& TitleImage() const { return *image_; }
    [[nodiscard]] engine::Label& TitleName() const { return *name_; }
    [[nodiscard]] engine::Label& TitleReward() const { return *reward_; }
    [[nodiscard]] engine::Label& TitleDescription() const { return *description_; }

    void SetLoadBar(int currentValue, int targetValue);
    void FullLoadBar();

private:
    void AddPicture();
    void AddTexts(engine::Element& row);
    void AddBar(engine::Element& row);

    engine::Element* image_ = nullptr;
    engine::Label* name_ = nullptr;
    engine::Label* reward_ = nullptr;
    engine::Label* description_ = nullptr;
    engine::Element* fill_ = nullptr;
};

} // namespace game::UI::Components
