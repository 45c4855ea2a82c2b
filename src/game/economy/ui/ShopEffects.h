#pragma once

#include "engine/ui/Element.h"

#include <memory>
#include <vector>

namespace game {

class GoldDust;

/// What moves in an open shop: the rays behind the pictures turn and gold dust glitters. Rests while the shop
/// is closed.
class ShopEffects {
public:
    ShopEffects();
    ~ShopEffects();

    void Start(engine::Element& root);
    void Stop() { frames_.Stop(); }

private:
    void Advance();

    std::vector<std::weak_ptr<engine::Element>> rays_;
    std::unique_ptr<GoldDust> dust_; // made when the first shop opens
    engine::ScheduledCall frames_;
    double time_ = 0; // seconds
};

} // namespace game
