#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/PopupView.h"

#include <string>

namespace game {

class Base;
class Location;
struct FishData;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// The three waters of the current base, each with what bites there. Choosing one leads to the water.
class LocationSelectionView : public PopupView {
public:
    static constexpr const char* kDocument = "layouts/travel/location-selection.xml";
    static constexpr const char* kRoot = "LocationSelectionScreen";

    explicit LocationSelectionView(engine::Element& root);

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    void Hide() override;
    void HideElements() override;
    [[nodiscard]] engine::Element& Card(int index) const { return cards[static_cast<std::size_t>(index)]; }

    /// For the tutorial.
    engine::Event<> OnLocationSelected;

protected:
    void Refresh() override;

private:
    void Choose(int location);
    void FillCard(engine::Element& card, const Base& base, Location& location) const;
    static void FillFish(engine::Element& box, int entry, const FishData* fish, const std::string& text);

    engine::RefList<engine::Element> cards{this, "location-container"};
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
