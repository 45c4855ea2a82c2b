#pragma once

#include "engine/base/Event.h"
#include "game/net/CloudValue.h"
#include "game/net/ICloudHandler.h"

#include <set>
#include <string>
#include <utility>
#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// The player's counters, flags and dates.
class Stats : public ICloudHandler {
public:
    /// After each applied record.
    engine::Event<> OnStatReceived;

    Stats();

    /// Takes an array of rows, or a whole answer with the array in "data".
    void DataHandler(const engine::Json& node) override;

    template <typename T>
    static void SetValue(const std::string& key, const T& value) {
        Send(key, ToCloudValue(value));
    }
    /// A field and its value, for `SetValues`.
    struct Value {
        template <typename T>
        Value(std::string name, const T& content) : key(std::move(name)), value(Encode(content)) {}
        std::string key;
        engine::Json value;
    };
    /// Changes several fields with one message. Keys that the server doesn't know are left out with a
    /// warning.
    static void SetValues(const std::vector<Value>& values);
    /// Asks for the record; the answer raises `OnStatReceived`. What was changed since stays as it is.
    static void GetStat();

private:
    template <typename T>
    static engine::Json Encode(const T& value) {
        return ToCloudValue(value);
    }
    static engine::Json Encode(engine::DateTime value) { return value.Format("yyyy-MM-dd HH:mm:ss"); }
    static void Send(const std::string& key, engine::Json value);
    static void NoteChange(const std::string& key);

    /// Rewarded adverts are counted by the hour: a new one may have begun.
    void ServerTimeReceived();
    void ResetRewardAds(engine::DateTime serverTime);

    engine::Connection serverTime_;
    bool isHourUnchecked_ = false;
    int openQuestions_ = 0;
    std::set<std::string> changedSince_; // the first of the open questions: the answers don't know it yet
};

} // namespace game::GameLogic::Clouds::Tables
