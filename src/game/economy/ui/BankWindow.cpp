/*
 * Fills the older bank's ready-made layout with offers and switches between its five tabs. For
 * each tab a function turns items of BankShopSystem into Offer records of three texts and an
 * action, and FillPanel writes them into numbered cells. A click then runs the action: an advert
 * through AdSystem, a real-money pack through StoreSystem, or a silver exchange directly at
 * BankShopSystem. The panels are filled on Refresh, and again when the offers change while the
 * window is displayed.
 */
#include "game/economy/ui/BankWindow.h"

#include "engine/base/Culture.h"
#include "game/economy/AdSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/TranslateHelper.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Stats.h"

#include <span>

namespace game::Windows {
namespace {

/// The tabs and the goals that their opening reaches.
struct TabRow {
    const char* name;
    const char* goal;
    bool needsStore;
};
// A name is also part of the layout's element names: "gold" leads to bkc-gold-panel and
// bkc-btn-gold, so a renamed row needs a renamed layout.
constexpr TabRow kTabs[]{{"free", "BankOpenPageFree", false},
                         {"gold", "BankOpenPageGold", true},
                         {"vip", "BankOpenPageVip", true},
                         {"silver", "BankOpenPageSilver", false},
                         {"other", "BankOpenPageOther", true}};

// Read by position in BankShopSystem's Golds, not by pack Id: the list needs an entry for each
// gold pack, in the same order.
constexpr float kGoldBonus[]{0, 5, 7.5F, 10, 15, 20, 25, 30}; // percent more than the smallest pack
constexpr float kSilverBonusStep = 2.5F;
constexpr int kAdvertBonusStep = 10;
constexpr std::size_t kVipOffers = 3;
constexpr double kFlash = 0.5;

std::string Number(float value) {
    return OrvexSDK::Culture().Format(value);
}

// The first offer of a list has 0 percent and keeps its plain name. The fourth silver exchange
// gets 2.5 * 3 = 7.5 percent, added in red after the name.
std::string WithBonus(const std::string& name, float percent) {
    return percent == 0 ? name : name + " <color=red>+" + Number(percent) + "%</color>";
}

// The action outlives the list it was made from, so it holds its own copy of the pack and the
// goal. The goal is reached at the click, before the store answers, so it counts attempts and not
// completed purchases.
std::function<void()> Buying(const PurchaseItem& pack, std::string goal) {
    return [pack, goal = std::move(goal)] {
        OrvexSDK::Analytics()->ReachGoal(goal);
        StoreSystem::Instance()->Buy(pack);
    };
}

/// Whether anything is sold for money here.
bool HasStore() {
    // The price of pack 1 serves as the probe: a store that can't name it counts as absent, and
    // the tabs for real money stay hidden.
    return StoreSystem::Instance()->Store().GetPrice(1).has_value();
}

} // namespace

BankWindow::BankWindow(engine::LayoutDocument& document)
    : OlderShopWindow(document, "bank-container", "bank-close-btn"),
      offersChanged_(BankShopSystem::Instance()->OnOffersChanged.Connect([this] {
          // A window that isn't displayed is left alone; Refresh fills the panels anyway.
          if (Window() && Window()->IsDisplayed())
              FillPanels();
      })) {}

engine::Element& BankWindow::Panel(const std::string& name) const {
    return *Window()->Find("bkc-" + name + "-panel");
}

engine::Button& BankWindow::Tab(const std::string& name) const {
    return *Window()->Find<engine::Button>("bkc-btn-" + name);
}

void BankWindow::RegisterCallbacks() {
    OlderShopWindow::RegisterCallbacks();
    for (const auto& tab : kTabs) {
        Tab(tab.name).OnClick(this, [this, name = tab.name] {
            PlaySound("uiclick");
            OpenPanel(name);
        });
        for (const auto& cell : Panel(tab.name).Find("older-cells")->Children())
            UtilsUI::PlayOnHover(*cell, *this);
    }
}

void BankWindow::Refresh() {
    Stats::GetStat(); // a new hour may have begun, with new adverts
    FillPanels();
    vipText->SetText(TranslateHelper::GetTranslatedLines(TranslateHelper::HelpTextVipStatus));
    otherText->SetText(
        LocalText("Disabling ads works on ads that are shown during the transition between locations"));
    for (const auto& tab : kTabs)
        Tab(tab.name).SetDisplay(engine::DisplayIf(!tab.needsStore || HasStore()));
    // Each Refresh goes back to the starting tab, whatever was open before, and reaches that tab's
    // goal again. Without a store the gold tab is hidden, so the free one opens.
    OpenPanel(HasStore() ? "gold" : "free");
}

// Goes through all rows, so the panel that was open is closed in the same pass. A name that isn't
// in kTabs hides all five panels and reaches no goal.
void BankWindow::OpenPanel(const std::string& name) {
    for (const auto& tab : kTabs) {
        const bool isOpen = tab.name == name;
        Panel(tab.name).SetDisplay(engine::DisplayIf(isOpen));
        Tab(tab.name).SetClass("selected", isOpen);
        if (isOpen)
            OrvexSDK::Analytics()->ReachGoal(tab.goal);
    }
}

// --- the offers ---

void BankWindow::FillPanels() {
    FillPanel("free", Adverts());
    FillPanel("gold", Golds());
    FillPanel("vip", Vips());
    FillPanel("other", Others());
    FillPanel("silver", Exchanges());
    UpdateBankFreeText();
}

// Offer i goes to the cell bkc-item-i of its panel, so the layout must have a cell for each offer.
// The search starts from the panel because the tabs share these cell names. Cells beyond the last
// offer keep what they show.
void BankWindow::FillPanel(const std::string& name, const std::vector<Offer>& offers) {
    for (std::size_t i = 0; i < offers.size(); ++i) {
        const auto& offer = offers[i];
        auto& cell = *Panel(name).Find("bkc-item-" + std::to_string(i));
        cell.Find<engine::Label>("bkc-item-name")->SetText(offer.name);
        cell.Find<engine::Label>("bkc-item-reward")->SetText(offer.reward);
        cell.Find<engine::Label>("bkc-item-price")->SetText(offer.price);
        // The action is copied into the handler, as the offers are gone once FillPanels has
        // returned.
        UtilsUI::OnPayingClick(cell, *this, [take = offer.take] {
            PlaySound("uiclick");
            take();
        });
    }
}

std::vector<BankWindow::Offer> BankWindow::Adverts() {
    std::vector<Offer> offers;
    for (const auto& item : BankShopSystem::Instance()->ViewAds) {
        // The number of offers already in the list is the position of the next one, so the bonuses
        // run 0, 10, 20 and so on.
        const auto bonus = static_cast<float>(kAdvertBonusStep * static_cast<int>(offers.size()));
        offers.push_back(
            {WithBonus(LocalText(item.Name), bonus), item.GetName(), item.GetPrice(), [this, id = item.Id] {
                 if (CanShowRewardAd())
                     AdSystem::Instance()->ShowRewardAd(id);
             }});
    }
    return offers;
}

std::vector<BankWindow::Offer> BankWindow::Golds() {
    std::vector<Offer> offers;
    for (const auto& pack : BankShopSystem::Instance()->Golds)
        offers.push_back({WithBonus(LocalText("Gold"), kGoldBonus[offers.size()]),
                          Number(AdSystem::OlderGold(pack.Id)) + " " + LocalText("bgold"), pack.GetPrice(),
                          Buying(pack, "BankPurchase" + std::to_string(pack.Id) + "Click")});
    return offers;
}

std::vector<BankWindow::Offer> BankWindow::Vips() {
    std::vector<Offer> offers;
    // The layout's vip tab shows the first three; the list must hold at least that many, since
    // first() doesn't check it.
    for (const auto& pack : std::span(BankShopSystem::Instance()->Vips).first(kVipOffers))
        offers.push_back({LocalText("Vip status"), pack.GetName(), pack.GetPrice(),
                          Buying(pack, "Bank" + pack.Name + "Click")});
    return offers;
}

std::vector<BankWindow::Offer> BankWindow::Exchanges() {
    auto& bank = *BankShopSystem::Instance();
    std::vector<Offer> offers;
    // The actions keep pointers into BankShopSystem instead of copies, so that system has to live
    // as long as the cells can be clicked.
    for (const auto* exchange : {&bank.Silver400, &bank.Silver820, &bank.Silver1680, &bank.Silver3440,
                                 &bank.Silver7040, &bank.Silver14400})
        offers.push_back(
            {WithBonus(LocalText(exchange->Name), kSilverBonusStep * static_cast<float>(offers.size())),
             exchange->GetName() + " " + LocalText("psilver"), exchange->GetPrice(),
             [&bank, exchange] { bank.TryBuyItem(*exchange); }});
    return offers;
}

std::vector<BankWindow::Offer> BankWindow::Others() {
    const auto& pack = BankShopSystem::Instance()->RemoveAd;
    // An owned pack keeps its cell, but the price gives way to a note and the action does nothing,
    // so a click can't start a second purchase.
    const bool isOwned = StoreSystem::IsAlreadyOwned(pack);
    return {{LocalText(pack.Name), "(" + LocalText("during transitions between locations") + ")",
             isOwned ? LocalText("Already purchased") : pack.GetPrice(),
             isOwned ? std::function<void()>([] {}) : Buying(pack, "BankDisableAdsClick")}};
}

// --- the adverts of the hour ---

void BankWindow::UpdateBankFreeText() {
    counterInfo->SetText(LocalText("You can view up to 15 commercials per hour (counter reset every hour)"));
    counter->SetText(LocalText("Viewed per hour") + ": " + std::to_string(Saved().RewardAdWatchedCount) +
                     "/" + std::to_string(AdSystem::kRewardAdsPerHour));
}

// More than a question: a refusal also flashes the counter and plays a sound, so call it in answer
// to a click and not to poll the limit.
bool BankWindow::CanShowRewardAd() {
    if (AdSystem::Instance()->CanShowRewardAd())
        return true;
    FlashCounter();
    PlaySound("alert");
    return false;
}

void BankWindow::FlashCounter() {
    // The earlier timer must go first, or it would end the new flash too soon: with alerts at 0
    // and 0.3 seconds, the class would vanish at 0.5 instead of 0.8.
    flash_.Stop();
    counter->AddClass("flashing");
    flash_ = UtilsUI::CallMethodAfterDelay([this] { counter->RemoveClass("flashing"); }, kFlash);
}

} // namespace game::Windows
