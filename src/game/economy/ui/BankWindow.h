#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/economy/ui/OlderShopWindow.h"

#include <functional>
#include <string>
#include <vector>

namespace game {

struct PurchaseItem;

inline namespace Windows {

/// The older bank: the same offers as the newer one, on five tabs, each with what it gives beyond the
/// smallest.
class BankWindow : public OlderShopWindow {
public:
    static constexpr const char* kDocument = "layouts/economy/older-bank.xml";

    explicit BankWindow(engine::LayoutDocument& document);

    void RegisterCallbacks() override;

    /// "free", "gold", "vip", "silver" or "other".
    void OpenPanel(const std::string& name);
    void UpdateBankFreeText();
    /// Says so when the hour's adverts are used up.
    bool CanShowRewardAd();

protected:
    void Refresh() override;

private:
    /// What a cell shows and does.
    struct Offer {
        std::string name;
        std::string reward;
        std::string price;
        std::function<void()> take;
    };
    [[nodiscard]] engine::Element& Panel(const std::string& name) const;
    [[nodiscard]] engine::Button& Tab(const std::string& name) const;
    void FillPanel(const std::string& name, const std::vector<Offer>& offers);
    void FillPanels();
    [[nodiscard]] std::vector<Offer> Adverts();
    [[nodiscard]] static std::vector<Offer> Golds();
    [[nodiscard]] static std::vector<Offer> Vips();
    [[nodiscard]] static std::vector<Offer> Exchanges();
    [[nodiscard]] static std::vector<Offer> Others();
    void FlashCounter();

    engine::RoutineHandle flash_;
    engine::Connection offersChanged_;
    engine::Ref<engine::Label> counterInfo{this, "bkc-free-title-info"};
    engine::Ref<engine::Label> counter{this, "bkc-free-title-stat"};
    engine::Ref<engine::Label> vipText{this, "bkc-vip-text"};
    engine::Ref<engine::Label> otherText{this, "bkc-other-text"};
};

} // namespace Windows
} // namespace game
