/*
 * Tests the small tools the rest of the engine builds on: events and actions, text and case,
 * lenient JSON, dates, the habits of languages, and the queue of steps for the main thread. The
 * tests share no state. Most compare a call with a fixed result picked at an edge, such as a
 * character of two units or a date out of range; those for events and the queue log the order of
 * calls in a string or count them.
 */
#include "engine/base/Action.h"
#include "engine/base/Culture.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Text.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(Event, ListenersMayGoDuringACall) {
    Event<int> event;
    std::string log;
    Connection second;
    // The first listener cuts the second while the event is being raised. The second must then be
    // skipped in that same call, so two calls log "11".
    Connection first = event.Connect([&](int) {
        log += "1";
        second.Disconnect();
    });
    second = event.Connect([&](int) { log += "2"; });
    event(0);
    event(0);
    EXPECT_EQ(log, "11");
    first = {};
    EXPECT_FALSE(event.HasListeners());
}

TEST(Event, MayDieInItsOwnCall) {
    auto event = std::make_unique<Event<>>();
    int calls = 0;
    // The listener destroys the event that is calling it. The connection outlives the event and
    // must cope with that when it goes itself.
    const Connection first = event->Connect([&] {
        ++calls;
        event.reset();
    });
    event->Raise();
    EXPECT_EQ(calls, 1);
}

TEST(Action, RemovesTheLastEqualHandler) {
    Action<> action;
    std::string log;
    action.Add({&log, "next", [&] { log += "a"; }});
    action.Add({nullptr, "next", [&] { log += "b"; }});
    action.Add({&log, "next", [&] { log += "c"; }});
    // Handlers are equal when owner and name both match. The one adding "b" has another owner, so
    // the last equal one is "c" and "ab" remains.
    action.Remove(&log, "next");
    action();
    EXPECT_EQ(log, "ab");
}

TEST(Text, CountsSixteenBitUnits) {
    // Four Cyrillic letters take one unit each and the fish takes two, a surrogate pair, which
    // makes six.
    EXPECT_EQ(text::Length16("Щука🐟"), 6u);
    // One unit would cut the fish in half, so it is left out whole.
    EXPECT_EQ(text::Prefix16("🐟ок", 1), "");
    // The fish takes units 1 and 2, so "b" stands at 3.
    EXPECT_EQ(text::Substring16("a🐟bc", 3, 1), "b");
    EXPECT_EQ(text::Length16("\xff\xd0"), 2u) << "damaged bytes count one each";
}

TEST(Text, ChangesCaseOfAllOurAlphabets) {
    EXPECT_EQ(text::ToLower("ЁРШ Ähre ŞİŞ Ñ"), "ёрш ähre şiş ñ");
    EXPECT_EQ(text::ToUpper("ёрш ähre"), "ЁРШ ÄHRE");
}

TEST(Json, ReadsLeniently) {
    const auto value = *json::Parse(R"({"a":"12","b":1.5,"c":"9007199254740993","d":{"x":true},"e":"1,5"})");
    EXPECT_EQ(json::ToInt(json::At(value, "a")), 12);
    EXPECT_EQ(json::ToInt(json::At(value, "b")), 1);
    // This is 2 to the power of 53 plus 1, which a double can't hold; reading it by way of one
    // would lose the last digit.
    EXPECT_EQ(json::ToInt64(json::At(value, "c")), 9007199254740993);
    EXPECT_FLOAT_EQ(json::ToFloat(json::At(value, "e")), 1.5f);
    // At on a missing key gives something At can be asked again, so a chain needs no checks and
    // ends in the fallback.
    EXPECT_EQ(json::ToInt(json::At(json::At(value, "none"), "none"), 7), 7);
    EXPECT_TRUE(json::ToBool(json::At(json::At(value, "d"), "x")));
    EXPECT_FALSE(json::Parse("{"));
}

TEST(Json, WritesFloatsShort) {
    // Widened to double, 0.123f would show a long tail of digits; the whole number keeps its ".0".
    EXPECT_EQ(json::Print(Json::array({json::FromFloat(0.123f), json::FromFloat(12.0f)})), "[0.123,12.0]");
}

TEST(DateTime, FormatsAndParses) {
    const DateTime date(2024, 1, 9, 3, 4, 5, 678);
    EXPECT_EQ(date.Format("dd.MM.yyyy HH:mm:ss.fff"), "09.01.2024 03:04:05.678");
    EXPECT_EQ(date.Format("d MMMM 'of' yy, h"), "9 January of 24, 3");
    EXPECT_EQ(DateTime::ParseExact("2024-01-09T03:04:05.678Z", "yyyy-MM-ddTHH:mm:ss.fffZ"), date);
    // An exact pattern allows no missing part, here the milliseconds.
    EXPECT_FALSE(DateTime::ParseExact("2024-01-09T03:04:05Z", "yyyy-MM-ddTHH:mm:ss.fffZ"));
    EXPECT_FALSE(DateTime::ParseExact("30.02.2024", "dd.MM.yyyy"));
    // Five o'clock at two hours ahead is three o'clock in UTC, the hour of the date above.
    EXPECT_EQ(DateTime::ParseIso("2024-01-09T05:04:05.678+02:00"), date);
    EXPECT_EQ(date.DayOfWeek(), 2);
    // Nine days before 9 January is 31 December of the year before.
    EXPECT_EQ(date.AddDays(-9).Year(), 2023);
    EXPECT_EQ(date.AddDays(2e9).Year(), 9999); // a ban for ever doesn't end before it began
    EXPECT_EQ(date.AddDays(-2e9), DateTime());
}

TEST(Culture, ReadsItsOwnDatesAndThoseOfOthers) {
    const DateTime date(2024, 1, 25, 15, 4, 5);
    for (const char* code : {"en", "ru", "tr", "es", "de", "fr", "ja", "pt", "it"}) {
        const auto& culture = Culture::For(code);
        // What a culture writes it must read back to the second, and the dotted form must be
        // understood in all nine languages.
        EXPECT_EQ(culture.ParseDate(culture.FormatGeneral(date)), date) << code;
        EXPECT_EQ(culture.ParseDate("25.01.2024 15:04:05"), date) << code;
    }
    // The same text is 10 April where the month comes first and 4 October where the day does.
    EXPECT_EQ(Culture::For("en").ParseDate("4/10/2012")->Month(), 4);
    EXPECT_EQ(Culture::For("ru").ParseDate("4/10/2012")->Month(), 10);
    EXPECT_FALSE(Culture::For("en").ParseDate("soon"));
}

TEST(Culture, TurkishLettersKeepTheirDotOrItsAbsence) {
    EXPECT_EQ(Culture::For("tr").ToUpper("Yeni balığı"), "YENİ BALIĞI");
    EXPECT_EQ(Culture::For("tr").ToLower("YENİ BALIĞI"), "yeni balığı");
    EXPECT_EQ(Culture::For("de").ToUpper("Köder im Fluss"), "KÖDER IM FLUSS");
}

TEST(Culture, NamesMonths) {
    EXPECT_EQ(Culture::For("it").Format(DateTime(2024, 9, 7), "d MMMM"), "7 settembre");
    EXPECT_EQ(Culture::For("it").Format(DateTime(2024, 10, 7, 15), "MMM, h tt"), "ott, 3 PM");
    // Beside a day Russian needs the genitive, "марта" and not "март".
    EXPECT_EQ(Culture::For("ru").Format(DateTime(2024, 3, 7), "d MMMM yyyy"), "7 марта 2024");
}

TEST(Culture, WritesNumbers) {
    EXPECT_EQ(Culture::For("ru").Format(10.5f), "10,5");
    EXPECT_EQ(Culture::For("en").Format(150.0f), "150");
    // The trailing 5 is not rounded up, which would give 1,235.
    EXPECT_EQ(Culture::For("de").Format(1.2345, 3), "1,234");
    EXPECT_EQ(Culture::ParseFloat(" 1,25 "), 1.25f);
    EXPECT_FALSE(Culture::ParseFloat("1.2.3"));
}

TEST(Culture, SortsWordsAsPeopleDo) {
    const auto& culture = Culture::For("ru");
    // The letter ё has a higher code than ж, so comparing codes would sort these two the wrong way
    // round.
    EXPECT_LT(culture.Compare("ёрш", "жерех"), 0);
    EXPECT_LT(culture.Compare("Bream", "carp"), 0);
    EXPECT_EQ(culture.Compare("Сом", "Сом"), 0);
}

TEST(MainQueue, AppendedStepsWaitForTheNextRun) {
    MainQueue queue;
    std::string log;
    // The inner step is added while the queue runs, so it waits for the second run. The step that
    // throws must not keep the one after it from running.
    queue.Append([&] { queue.Append([&] { log += "2"; }); });
    queue.Append([] { throw std::runtime_error("on purpose"); });
    queue.Append([&] { log += "1"; });
    queue.Run();
    EXPECT_EQ(log, "1");
    queue.Run();
    EXPECT_EQ(log, "12");
}

} // namespace
