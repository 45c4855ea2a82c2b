#pragma once

#include "engine/ui/Label.h"
#include "game/economy/ui/ShopConfig.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

/// The one box in which a shop explains its panels, cells and badges, beside what is asked about. A mouse
/// asks by pointing, a finger by tapping; the next tap elsewhere closes it.
class ShopHints : public engine::UiOwner {
public:
    void Connect(engine::Label& box, const ShopConfig& config, const std::vector<engine::Element*>& panels);
    void CloseByTapOutside(engine::Element& root);
    void Disconnect();
    void Hide();

private:
    void ConnectPanel(engine::Element& help, const std::string& text);
    void ConnectCell(engine::Element& cell, const CellConfig& config);
    void ShowOnHover(engine::Element& anchor, std::function<std::string()> text);
    void Show(engine::Element& anchor, const std::string& text);

    std::shared_ptr<engine::Label> box_;
    std::weak_ptr<engine::Element> asked_; // whose help a tap opened
    std::weak_ptr<engine::Element> screen_;
};

} // namespace game
