#pragma once

#include "game/ui/framework/WindowUIView.h"

#include <memory>

namespace game {

class Base;
class TravelMapMarkers;
class TravelMapPin;
class TravelMapRegions;
class TravelRightMenuView;
class TravelTournamentView;

/// The travel map: a region for each base, the player's pin, and beside it what the chosen base offers. The
/// guild map shows in the same place who owns which water.
class TravelView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/travel/travel.xml";
    static constexpr const char* kRoot = "TravelScreen";

    explicit TravelView(engine::Element& root);
    ~TravelView() override;

    void SetVisualElements() override;
    void Created() override;
    void Show() override;
    void ShowElements() override;
    void HideElements() override;

    void ShowDefaultMap();
    void ShowGuildMap();

private:
    /// Once its picture has arrived.
    void CreateMap();
    void ShowTerritories();
    void ShowPlace(int key, int sector);
    void Travel();
    void ArrivalAtNewBase();
    void SetTravelButton();

    engine::Ref<engine::Element> map{this, "travel-map"};
    engine::Ref<engine::Element> pinElement{this, "map-pin"};
    engine::Ref<engine::Element> target{this, "map-target"};
    engine::Ref<engine::Label> currentBase{this, "menu-map-current-base-label"};
    engine::Ref<engine::Element> baseMenu{this, "menu-map-bases"};

    std::unique_ptr<TravelMapRegions> regions_;
    std::unique_ptr<TravelMapMarkers> markers_;
    std::unique_ptr<TravelMapPin> pin_;
    std::unique_ptr<TravelRightMenuView> menu_;
    std::unique_ptr<TravelTournamentView> tournament_;
    engine::Connections connections_;
    bool isGuildMode_ = false;
};

} // namespace game
