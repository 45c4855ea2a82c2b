#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/profile/ui/ProfileFacts.h"

#include <string>

namespace game {

/// A skill with its picture and level.
class ProfileSkillElement : public engine::Element {
public:
    ProfileSkillElement();
    void SetSkillData(const SkillData& skill);

private:
    engine::Ref<engine::Element> icon{this, "icon"};
    engine::Ref<engine::Label> label{this, "name"};
    engine::Ref<engine::Label> description{this, "description"};
    engine::Ref<engine::Label> level{this, "level"};
};

/// A line of the statistics.
class ProfileStatElement : public engine::Element {
public:
    void SetStatData(const std::string& key, int value);
};

/// A title with the way to it as a bar.
class TitleElementNew : public engine::Element {
public:
    TitleElementNew();
    void SetData(const ProfileFacts::Title& title);

private:
    engine::Ref<engine::Element> image{this, "image"};
    engine::Ref<engine::Label> label{this, "name"};
    engine::Ref<engine::Label> description{this, "description"};
    engine::Ref<engine::Element> loadBarValue{this, "load-bar-value"};
};

} // namespace game
