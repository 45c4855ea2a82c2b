/*
 * Draws a dressed figure as a stack of pictures, one for each part of the figure plan. The
 * constructor builds the pictures once; after that `Dress` only swaps their images and scales the
 * body, each time the outfit shown or the sprite library changes. Whose clothes it takes depends
 * on `other_`.
 */
#include "game/profile/ui/wardrobe/PersonElement.h"

#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/SpriteLibrary.h"
#include "game/profile/ui/wardrobe/FigurePlan.h"
#include "game/profile/wardrobe/PersonSystem.h"

namespace game {

PersonElement::PersonElement() {
    SetPicking(engine::Picking::Ignore);
    body_ = &Add<engine::Element>();
    body_->FillParent();
    body_->SetPicking(engine::Picking::Ignore);
    auto* scene = engine::Scene::Current();
    const FigurePlan plan = scene ? FigurePlan::Read(scene->GetFiles()) : FigurePlan();
    for (const auto& [category, place] : plan.parts) {
        auto& picture = body_->Add<engine::Element>();
        picture.AddClass("person-part");
        picture.SetPicking(engine::Picking::Ignore);
        // Places are shares of the plan's size, so the figure grows with its element: a part at x
        // 130 in a plan 1300 wide sits at 10 percent.
        picture.SetLeft(engine::Percent(100 * place.x / plan.size.x));
        picture.SetTop(engine::Percent(100 * place.y / plan.size.y));
        picture.SetSize(engine::Percent(100 * place.width / plan.size.x),
                        engine::Percent(100 * place.height / plan.size.y));
        parts_.push_back({category, &picture});
    }
    if (auto* person = PersonSystem::Instance())
        connections_ += person->OnOutfitShown.Connect([this] { Dress(); });
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->OnSpriteLibraryAssetsLoaded.Connect([this] { Dress(); });
    // Both events may have been raised before this element existed, so it tries once by itself.
    Dress();
}

void PersonElement::Wear(const Outfit& outfit) {
    other_ = outfit;
    Dress();
}

void PersonElement::WearOwn() {
    // An empty outfit is shorter than `kItemCategoryCount`, and `Dress` takes that as the sign to
    // ask for the player's own.
    Wear({});
}

void PersonElement::Dress() {
    const auto* person = PersonSystem::Instance();
    const auto* assets = AssetsSystem::Instance();
    const auto library = assets ? assets->GetSpriteLibraryAssetByName("GlobalSkinLibrary") : nullptr;
    if (!person || !library)
        return;
    const Outfit& outfit = other_.size() < kItemCategoryCount ? person->ShownOutfit() : other_;
    if (outfit.empty())
        return;
    // Several parts may belong to one category of clothes. With a `CaseId` of 7, the sprite's name
    // is the part's category followed by "_7".
    for (const auto& part : parts_) {
        const auto& item = outfit[static_cast<std::size_t>(PersonSystem::CategoryOfPart(part.category))];
        part.picture->SetBackgroundImage(
            library->GetSprite(part.category, part.category + "_" + std::to_string(item.CaseId)));
    }
    // Only the inner body is scaled; the element itself keeps the place and size its layout gave
    // it.
    const float size = PersonSystem::SizeOf(outfit);
    body_->SetScale({size, size});
}

} // namespace game
