#pragma once

#include "engine/ui/ScrollView.h"
#include "game/ui/framework/WindowUIView.h"

#include <string>
#include <vector>

namespace game {

struct BaitData;
struct FishData;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// The fish of the current base: how deep they swim, when they count as a trophy, how common they are, what
/// they take.
class EncyclopediaView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/fishing/encyclopedia.xml";
    static constexpr const char* kRoot = "EncyclopediaScreen";

    struct FishShare {
        std::string Name;
        int Quantity = 0;
        float Percent = 0;
    };

    explicit EncyclopediaView(engine::Element& root) : WindowUIView(root, "Encyclopedia") {}
    void Created() override;

    /// Of all waters of the current base together, the commonest first.
    [[nodiscard]] static std::vector<FishShare> GetFishPercentageOnBase();

protected:
    void Refresh() override;

private:
    void RegisterFishesScrollView();
    void SelectFishElement(engine::Element& card);
    void SetFishInfo(const FishData& fish);
    void ShowDepths(const FishData& fish);
    void RegisterBaitsScrollView(const std::vector<const BaitData*>& baits);

    engine::Ref<engine::ScrollView> fishGrid{this, "e-fishes-scrollview"};
    engine::Ref<engine::ScrollView> baitGrid{this, "fish-bait-scrollview"};
    engine::Ref<engine::Element> details{this, "fish-details"};
    engine::Ref<engine::Element> picture{this, "fish-picture"};
    engine::Ref<engine::Label> fishName{this, "fish-name-title"};
    engine::Ref<engine::Label> depthTitle{this, "fish-depth-title-label"};
    engine::Ref<engine::Element> depths{this, "fish-depth-container"};
    engine::Ref<engine::Label> estimated{this, "fish-estimated-label"};
    engine::Ref<engine::Label> percent{this, "fish-percent-label"};
    engine::Ref<engine::Label> baitTitle{this, "fish-bait-title-label"};

    std::vector<const FishData*> fishes_; // in the order of the cards
    std::vector<FishShare> shares_;
    engine::Element* selectedCard_ = nullptr;
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
