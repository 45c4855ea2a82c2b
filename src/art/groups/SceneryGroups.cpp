#include "art/groups/SceneryGroups.h"

#include "art/scenery/Places.h"

#include <map>

namespace art {

namespace {

using namespace scenery;

constexpr int kFullWidth = 1920;
constexpr int kPreviewWidth = 480;

std::string nameOf(const Place& place) {
    return std::to_string(place.base) + '-' + std::to_string(place.spot);
}

std::string suffixOf(Light light) {
    return light == Light::Day ? "Day" : "Night";
}

Sprite pictureOf(std::string name, std::function<std::string()> svg, int width) {
    return {std::move(name), std::move(svg), Sprite::Form::Picture, width};
}

} // namespace

std::vector<Group> placeGroups() {
    std::map<int, Group> groups;
    for (const Place& place : fishingPlaces()) {
        Group& group = groups[place.base];
        group.label = "Base" + std::to_string(place.base);
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(pictureOf(
                nameOf(place) + suffixOf(light),
                [&place, light] { return drawScene(place.scene, light).land.svg(); }, kFullWidth));
        }
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(pictureOf(
                nameOf(place) + "Water" + suffixOf(light),
                [&place, light] { return drawScene(place.scene, light).water.svg(); }, kFullWidth));
        }
    }
    std::vector<Group> result;
    for (auto& [base, group] : groups) {
        result.push_back(std::move(group));
    }
    return result;
}

Group menuBackgroundGroup() {
    Group group{"MenuBackgrounds", {}};
    for (const Background& background : menuBackgrounds()) {
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(pictureOf(
                background.name + suffixOf(light),
                [&background, light] { return drawWholeScene(background.scene, light); }, kFullWidth));
        }
    }
    return group;
}

Group basePreviewGroup() {
    Group group{"BasePreviews", {}};
    for (const Place& place : fishingPlaces()) {
        group.sprites.push_back(pictureOf(
            nameOf(place), [&place] { return drawWholeScene(place.scene, Light::Day); }, kPreviewWidth));
    }
    return group;
}

} // namespace art
