#pragma once

#include "engine/ui/Element.h"

#include <memory>

namespace game {

class GoldDust;
class TurningRays;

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

    // Made when the shop opens for the first time.
    std::unique_ptr<GoldDust> dust_;
    std::unique_ptr<TurningRays> rays_;
    engine::ScheduledCall frames_;
    double time_ = 0; // seconds
};

} // namespace game
