/*
 * Turns floats, doubles and dates into JSON values for server messages; a date's ending follows
 * from its kind.
 */
#include "game/net/CloudValue.h"

#include "engine/scene/Scene.h"

#include <cmath>
#include <cstdlib>
#include <string>

namespace game {
namespace {

std::string Offset(engine::DateTime local) {
    engine::TimeSpan offset{};
    if (auto* scene = engine::Scene::Current())
        offset = local - scene->GetWallClock().ToUtc(local);
    const auto minutes = std::chrono::duration_cast<std::chrono::minutes>(offset).count();
    const auto digits = [](std::int64_t value) { return (value < 10 ? "0" : "") + std::to_string(value); };
    // The sign is written apart and the parts come from the absolute value: -210 minutes give
    // "-03:30".
    return (minutes < 0 ? '-' : '+') + digits(std::abs(minutes) / 60) + ':' + digits(std::abs(minutes) % 60);
}

} // namespace

engine::Json ToCloudValue(float value) {
    return engine::json::FromFloat(value);
}

engine::Json ToCloudValue(double value) {
    // JSON has no form for infinity or NaN, so both become 0.
    return std::isfinite(value) ? value : 0.0;
}

engine::Json ToCloudValue(engine::DateTime value) {
    std::string text = value.Format("yyyy-MM-dd'T'HH:mm:ss.fffffff");
    // ".1230000" becomes ".123". For a whole second the dot stops the trimming, so
    // "10:20:00.0000000" keeps its seconds.
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.')
        text.pop_back();
    if (value.GetKind() == engine::DateTime::Kind::Utc)
        text += 'Z';
    else if (value.GetKind() == engine::DateTime::Kind::Local)
        text += Offset(value);
    return text;
}

} // namespace game
