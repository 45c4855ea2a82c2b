/*
 * Translates one text into several languages through a web service, one request at a time. The
 * base class runs the sequence: it builds a request, sends it, checks the reply, stores it and
 * goes on to the next language, then joins the stored replies into one JSON text. The two derived
 * classes supply what differs between services: the request, the check and the joining. The first
 * unusable reply ends the whole job with an empty answer.
 */
#include "game/platform/standby/OnlineTranslation.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/platform/LanguageNames.h"
#include "game/platform/OrvexSDK.h"

#include <cmath>

namespace game::Orvex::Localization {

using engine::Json;
using engine::Log;
namespace json = engine::json;

// The state of one run, shared by the successive web callbacks. The number of replies doubles as
// the index of the next language, so replies stay in the order of languages.
struct OnlineTranslation::Job {
    std::string text;
    std::vector<std::string> languages;
    std::vector<Reply> replies;
    Answer answer;
};

// Logs the result on success only; the caller gets its answer either way.
void OnlineTranslation::TranslateAsync(const std::string& text, Answer answer) const {
    Log::Info("Запрос на перевод: " + text);
    std::vector<std::string> languages;
    for (int i = 0; i < kLanguageCount; ++i)
        languages.emplace_back(LanguageCode(static_cast<LanguageId>(i)));
    TranslateToSelectedLanguages(text, languages, [answer = std::move(answer)](const auto& result) {
        if (result) {
            Log::Info("Успех!");
            Log::Info(*result);
        }
        answer(result);
    });
}

void OnlineTranslation::TranslateToSelectedLanguages(const std::string& text,
                                                     const std::vector<std::string>& languages,
                                                     Answer answer) const {
    AskNext(std::make_shared<Job>(Job{text, languages, {}, std::move(answer)}));
}

// One step of the chain: asks for the next language and calls itself again from the callback. With
// 3 languages and 2 replies it asks for languages[2]; with 3 replies it joins and answers. An
// empty language list answers at once with the join of nothing.
void OnlineTranslation::AskNext(std::shared_ptr<Job> job) const {
    if (job->replies.size() == job->languages.size())
        return job->answer(Join(job->replies));
    const std::string language = job->languages[job->replies.size()];
    // The callback captures this as well as the job, so the translator must outlive the run.
    TranslateToAsync(language, job->text, [this, job, language](const std::optional<std::string>& body) {
        // Replies gathered so far are dropped here, so the caller never gets a partial set.
        if (!body || !IsUsable(*body))
            return job->answer(std::nullopt);
        job->replies.push_back({language, *body});
        ReportProgress(job->replies.size(), job->languages.size());
        AskNext(job);
    });
}

// Passes the body on unchecked; a failed response is logged and becomes an empty answer. Whether
// the body makes sense is for IsUsable to decide.
void OnlineTranslation::TranslateToAsync(const std::string& language, const std::string& text,
                                         Answer answer) const {
    OrvexSDK::Instance()->Host().web(GetRequest(language, text),
                                     [answer = std::move(answer)](const engine::HttpResponse& response) {
                                         if (response.IsSuccess())
                                             return answer(response.body);
                                         Log::Error("The translation service: " + response.error);
                                         answer(std::nullopt);
                                     });
}

// The path must begin with a slash, since it is joined directly to the host. The host is needed
// twice, in the address and in a header.
engine::HttpRequest OnlineTranslation::MakeRequest(const std::string& path, std::string body) const {
    engine::HttpRequest request;
    request.url = "https://" + account_.host + path;
    request.method = engine::HttpRequest::Method::Post;
    request.body = std::move(body);
    request.headers = {"Content-Type: application/json; charset=utf-8", "x-rapidapi-key: " + account_.key,
                       "x-rapidapi-host: " + account_.host};
    return request;
}

// --- the first service: [{"translations":[{"text":"…","to":"de"}]}] ---

engine::HttpRequest OnlineTranslator::GetRequest(const std::string& translateTo,
                                                 const std::string& text) const {
    // The text travels in the JSON body, which takes care of quoting. The language goes into the
    // query as it stands, so it must be a plain code such as "de".
    const auto body = Json::array({Json{{"text", text}}});
    return MakeRequest("/translate?to=" + translateTo + "&from=ru&textType=plain", json::Print(body));
}

// Refuses anything but an array, such as an error object. A non-empty array must hold at least one
// translation in its first element; an empty one passes.
bool OnlineTranslator::IsUsable(const std::string& body) const {
    const auto replies = json::Parse(body);
    return replies && replies->is_array() &&
           (replies->empty() || !json::At(json::At((*replies)[0], "translations"), std::size_t{0}).is_null());
}

// Merges the separate replies into the shape of a single reply to a request for many languages:
// one outer element whose "translations" lists a text and language pair per reply.
std::string OnlineTranslator::Join(const std::vector<Reply>& replies) const {
    auto translations = Json::array();
    for (const auto& reply : replies) {
        const Json parsed = json::Parse(reply.body).value_or(Json());
        const Json& first =
            json::At(json::At(json::At(parsed, std::size_t{0}), "translations"), std::size_t{0});
        Json translation;
        translation["text"] = json::At(first, "text");
        translation["to"] = json::At(first, "to");
        translations.push_back(std::move(translation));
    }
    Json response;
    // The request names ru as the source, so there is no detected language to give.
    response["detectedLanguage"] = nullptr;
    response["translations"] = std::move(translations);
    return json::Print(Json::array({response}));
}

// --- the second service: {"data":{"translations":{"translatedText":["…"]}}} ---

engine::HttpRequest OnlineTranslatorV2::GetRequest(const std::string& translateTo,
                                                   const std::string& text) const {
    return MakeRequest("/language/translate/v2", json::Print(Json{{"q", text}, {"target", translateTo}}));
}

// Checks only that the body parses as JSON, not its shape.
bool OnlineTranslatorV2::IsUsable(const std::string& body) const {
    return json::Parse(body).has_value();
}

void OnlineTranslatorV2::ReportProgress(std::size_t done, std::size_t all) const {
    // For three languages this logs 33%, 67% and 100%. The total can't be zero, as progress is
    // reported only after a reply was stored.
    const double percent = static_cast<double>(done) / static_cast<double>(all) * 100;
    Log::Info("Перевод: " + std::to_string(std::lround(percent)) + "%");
}

// Gives an object keyed by the requested language, for example {"de":"…","en":"…"}. If a language
// was asked for twice, the later reply wins.
std::string OnlineTranslatorV2::Join(const std::vector<Reply>& replies) const {
    auto texts = Json::object();
    for (const auto& reply : replies) {
        const Json parsed = json::Parse(reply.body).value_or(Json());
        const Json& text = json::At(json::At(json::At(parsed, "data"), "translations"), "translatedText");
        texts[reply.language] = json::At(text, std::size_t{0});
    }
    return json::Print(texts);
}

} // namespace game::Orvex::Localization
