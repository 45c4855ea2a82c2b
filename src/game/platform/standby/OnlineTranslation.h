#pragma once

#include "engine/net/HttpRequest.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game::Orvex::Localization {

/// Asks a translation service for one text in several languages, one after the other. A developer's tool: the
/// game itself never translates. Host name and key belong to the developer's own account.
class OnlineTranslation {
public:
    struct Account {
        std::string host;
        std::string key;
    };
    /// The translations as JSON text; nothing when any request failed.
    using Answer = std::function<void(const std::optional<std::string>&)>;

    virtual ~OnlineTranslation() = default;

    /// Into all languages of the game.
    void TranslateAsync(const std::string& text, Answer answer) const;
    void TranslateToSelectedLanguages(const std::string& text, const std::vector<std::string>& languages,
                                      Answer answer) const;
    /// The service's own reply for one language.
    void TranslateToAsync(const std::string& language, const std::string& text, Answer answer) const;
    [[nodiscard]] virtual engine::HttpRequest GetRequest(const std::string& translateTo,
                                                         const std::string& text) const = 0;

protected:
    explicit OnlineTranslation(Account account) : account_(std::move(account)) {}

    [[nodiscard]] engine::HttpRequest MakeRequest(const std::string& path, std::string body) const;

    struct Reply {
        std::string language;
        std::string body;
    };
    /// False when a reply is not what the service sends.
    [[nodiscard]] virtual bool IsUsable(const std::string& body) const = 0;
    [[nodiscard]] virtual std::string Join(const std::vector<Reply>& replies) const = 0;
    virtual void ReportProgress(std::size_t /*done*/, std::size_t /*all*/) const {}

private:
    struct Job;
    void AskNext(std::shared_ptr<Job> job) const;

    Account account_;
};

/// The service that is told the source language: Russian.
class OnlineTranslator : public OnlineTranslation {
public:
    explicit OnlineTranslator(Account account) : OnlineTranslation(std::move(account)) {}
    [[nodiscard]] engine::HttpRequest GetRequest(const std::string& translateTo,
                                                 const std::string& text) const override;

protected:
    [[nodiscard]] bool IsUsable(const std::string& body) const override;
    [[nodiscard]] std::string Join(const std::vector<Reply>& replies) const override;
};

/// The service that finds out the source language by itself.
class OnlineTranslatorV2 : public OnlineTranslation {
public:
    explicit OnlineTranslatorV2(Account account) : OnlineTranslation(std::move(account)) {}
    [[nodiscard]] engine::HttpRequest GetRequest(const std::string& translateTo,
                                                 const std::string& text) const override;

protected:
    [[nodiscard]] bool IsUsable(const std::string& body) const override;
    [[nodiscard]] std::string Join(const std::vector<Reply>& replies) const override;
    void ReportProgress(std::size_t done, std::size_t all) const override;
};

} // namespace game::Orvex::Localization
