#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/Namespaces.h"
#include "game/net/ICloudHandler.h"
#include "game/net/PacketTypes.h"
#include "game/net/Payment.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>

namespace game {
inline namespace GameLogic {

/// The client's mirror of the player's tables on the server. Opens the player's session, applies the one full
/// load that follows, and hands each later answer to its table. The features add their tables while the scene
/// is built. Owned by `NetworkManager`; main thread.
class Cloud {
public:
    using Packet = CloudPacket;

    Cloud();
    ~Cloud();

    /// The hub of the current scene; null before the server link was created.
    [[nodiscard]] static Cloud* Instance();

    /// While true, a full load is ignored. The new-game flow clears it after it had the player's record
    /// deleted.
    bool DataLoaded = false;
    /// The server was asked to delete the player's record and hasn't answered.
    bool IsDeleting = false;
    /// And the connection was renewed meanwhile: what loads before that answer may be the old record.
    bool IsLoadOutdated = false;
    /// The player's row was applied, the other tables not yet. Raised again after "new game".
    engine::Event<> OnPlayerDataReceived;
    /// All tables of the full load were applied.
    engine::Event<> OnTablesLoaded;
    /// Another player's profile arrived: the whole answer.
    engine::Event<const engine::Json&> OnProfileReceived;
    /// The guild tasks of the day came with the full load.
    engine::Event<const engine::Json&> OnGuildTaskBoardReceived;
    /// The save record holds the player's achievements: the achievement system has to take them over.
    engine::Event<> OnAchievementsReady;
    /// The whole save record is about to be sent; what is still in an older form has to be converted now.
    engine::Event<> OnOldSaveWanted;
    /// The full load's tables and guild as received; null until then.
    engine::Json PlayerAllDataCache;
    engine::Json PlayerGuildCache;

    /// Makes a table. `member` is its name in the full load, which fills the tables in the order of their
    /// numbers; a table without one isn't part of it.
    template <typename T>
    T& AddTable(Packet number, std::string member = {}) {
        auto table = std::make_unique<T>();
        T& result = *table;
        byType_[typeid(T)] = table.get();
        tables_[number] = {std::move(table), std::move(member)};
        return result;
    }
    /// Each answer of this number goes to `read`, whole.
    void OnAnswer(Packet number, PaymentFilter isPayment, std::function<void(const engine::Json&)> read) {
        answers_[number] = {isPayment, std::move(read)};
    }
    [[nodiscard]] bool IsPayment(const engine::Json& reply) const;
    /// Throws when no feature added it.
    template <typename T>
    [[nodiscard]] T& Table() const {
        return static_cast<T&>(*byType_.at(typeid(T)));
    }

    /// Opens the player's session.
    void EnterToServer();
    /// With the player as he is known now.
    [[nodiscard]] engine::Json MakeEnterMessage() const;
    /// Routes one answer of the server.
    void Handlers(const engine::Json& reply);

private:
    struct Entry {
        std::unique_ptr<ICloudHandler> table;
        std::string member;
    };
    struct Reader {
        PaymentFilter isPayment = NeverPays;
        std::function<void(const engine::Json&)> read;
    };

    void ApplyFullLoad(const engine::Json& data);

    std::map<Packet, Entry> tables_;
    std::map<std::type_index, ICloudHandler*> byType_;
    std::map<Packet, Reader> answers_;
};

} // namespace GameLogic
} // namespace game
