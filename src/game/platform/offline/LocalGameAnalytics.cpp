/*
 * Serves configuration values from memory and writes each analytics event as one line of text.
 * Initialize fills the values from the shipped JSON and then from the configuration file, and
 * announces them if there are any. The event methods don't depend on that: each builds a line that
 * begins with its kind, such as "ad" or "design", and gives it to the EventFile.
 */
#include "game/platform/offline/LocalGameAnalytics.h"

#include "engine/base/Culture.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace game::Orvex {

void LocalGameAnalytics::Initialize() {
    // Text that does not parse, or is not a JSON object, adds no values.
    if (const auto shipped = engine::json::Parse(shipped_); shipped && shipped->is_object())
        for (const auto& [key, value] : shipped->items())
            values_[key] = engine::json::ToText(value);
    // Read second, so that a line here replaces the shipped value of the same key.
    const auto text = configuration_.empty() ? std::nullopt : engine::ReadFile(configuration_);
    for (const auto& line : engine::text::Split(text.value_or(""), '\n')) {
        const auto equals = line.find('=');
        // Only the first "=" divides, so "a = b=c" gives the key "a" and the value "b=c". A "#"
        // marks a remark only as the very first character.
        if (equals != std::string::npos && !line.starts_with('#'))
            values_[engine::text::Trim(line.substr(0, equals))] = engine::text::Trim(line.substr(equals + 1));
    }
    // With no values the object stays unready and no event is raised.
    if (values_.empty())
        return;
    engine::Log::Info("Remote configuration: " + std::to_string(values_.size()) + " values from this device");
    // Set before the event, so that a listener which asks IsRemoteConfigsReady gets true.
    isReady_ = true;
    OnRemoteConfigsUpdated();
}

std::string LocalGameAnalytics::GetRemoteConfigsValue(const std::string& key,
                                                      const std::string& defaultValue) const {
    const auto found = values_.find(key);
    return found == values_.end() ? defaultValue : found->second;
}

void LocalGameAnalytics::NewResourceEvent(ResourceFlow flowType, const std::string& currency, float amount,
                                          const std::string& itemType, const std::string& itemId) {
    // The invariant culture keeps the number's form the same whatever the device's regional
    // settings.
    file_.Add(std::string("resource ") + NameOf(flowType) + " " + currency + " " +
              engine::Culture::Invariant().Format(amount) + " " + itemType + " " + itemId);
}

void LocalGameAnalytics::NewBusinessEvent(const std::string& currency, int amount,
                                          const std::string& itemType, const std::string& itemId,
                                          const std::string& cartType) {
    file_.Add("business " + currency + " " + std::to_string(amount) + " " + itemType + " " + itemId + " " +
              cartType);
}

void LocalGameAnalytics::NewAdEvent(AdAction action, AdType type, const std::string& adSdkName,
                                    const std::string& adPlacement) {
    file_.Add(std::string("ad ") + NameOf(action) + " " + NameOf(type) + " " + adSdkName + " " + adPlacement);
}

void LocalGameAnalytics::NewProgressionEvent(ProgressionStatus status, const std::string& first,
                                             const std::string& second, const std::string& third,
                                             std::optional<int> score) {
    // An empty third part takes its colon with it: "world1", "level2", "" and a score of 50 end
    // the line with "world1:level2 50".
    file_.Add(std::string("progression ") + NameOf(status) + " " + first + ":" + second +
              (third.empty() ? "" : ":" + third) + (score ? " " + std::to_string(*score) : ""));
}

void LocalGameAnalytics::NewDesignEvent(const std::string& eventName, std::optional<float> eventValue) {
    // A value of zero is written; only an absent one is left out.
    file_.Add("design " + eventName +
              (eventValue ? " " + engine::Culture::Invariant().Format(*eventValue) : std::string()));
}

} // namespace game::Orvex
