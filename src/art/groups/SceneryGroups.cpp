/*
 * Lists the landscapes as paintings, to be stored as pixels of a given width: layers for each
 * fishing place, whole backgrounds for the menus and small previews. The pictures are drawn later,
 * and their closures refer to the places and backgrounds instead of copying them. What
 * FishingPlaces and MenuBackgrounds return must therefore outlive the groups.
 */
#include "art/groups/SceneryGroups.h"

#include "art/scenery/Places.h"

#include <map>

namespace art {

namespace {

using namespace scenery;

constexpr int kFullWidth = 1920;
constexpr int kPreviewWidth = 480;

std::string NameOf(const Place& place) {
    return std::to_string(place.base) + '-' + std::to_string(place.spot);
}

std::string SuffixOf(Light light) {
    return light == Light::Day ? "Day" : "Night";
}

Sprite PictureOf(std::string name, std::function<SvgDrawing()> draw, int width) {
    return {std::move(name), Painting{std::move(draw), width}};
}

} // namespace

std::vector<Group> PlaceGroups() {
    // Keyed by number, so that base 2 comes before base 10, and places of one base meet in one
    // group even if they are not neighbours in the list.
    std::map<int, Group> groups;
    for (const Place& place : FishingPlaces()) {
        Group& group = groups[place.base];
        group.label = "Base" + std::to_string(place.base);
        // Spot 1 of base 0 gives "0-1Day" and "0-1Night" here, then "0-1WaterDay" and
        // "0-1WaterNight" below. Land and water are separate layers of the same scene.
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(PictureOf(
                NameOf(place) + SuffixOf(light),
                [&place, light] { return DrawScene(place.scene, light).land.Drawing(); }, kFullWidth));
        }
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(PictureOf(
                NameOf(place) + "Water" + SuffixOf(light),
                [&place, light] { return DrawScene(place.scene, light).water.Drawing(); }, kFullWidth));
        }
    }
    std::vector<Group> result;
    for (auto& [base, group] : groups) {
        result.push_back(std::move(group));
    }
    return result;
}

Group MenuBackgroundGroup() {
    Group group{"MenuBackgrounds", {}};
    for (const Background& background : MenuBackgrounds()) {
        for (const Light light : {Light::Day, Light::Night}) {
            group.sprites.push_back(PictureOf(
                background.name + SuffixOf(light),
                [&background, light] { return DrawWholeScene(background.scene, light); }, kFullWidth));
        }
    }
    return group;
}

// Previews have no suffix, since they exist for daylight alone.
Group BasePreviewGroup() {
    Group group{"BasePreviews", {}};
    for (const Place& place : FishingPlaces()) {
        group.sprites.push_back(PictureOf(
            NameOf(place), [&place] { return DrawWholeScene(place.scene, Light::Day); }, kPreviewWidth));
    }
    return group;
}

} // namespace art
