#pragma once

#include "engine/base/DateTime.h"

namespace engine {

/// The device's clock and time zone. Tests use `ManualWallClock`.
class WallClock {
public:
    virtual ~WallClock() = default;
    [[nodiscard]] virtual DateTime UtcNow() const;
    /// How far local time is ahead of universal time at a moment given in universal time.
    [[nodiscard]] virtual TimeSpan OffsetAt(DateTime utc) const;

    [[nodiscard]] DateTime Now() const { return ToLocal(UtcNow()); }
    [[nodiscard]] DateTime ToLocal(DateTime date) const;
    [[nodiscard]] DateTime ToUtc(DateTime date) const;
};

/// Stands still until it is moved; one fixed offset.
class ManualWallClock : public WallClock {
public:
    explicit ManualWallClock(DateTime utcNow = DateTime(2026, 6, 1, 12, 0, 0, 0, DateTime::Kind::Utc),
                             TimeSpan offset = {})
        : now_(utcNow), offset_(offset) {}
    [[nodiscard]] DateTime UtcNow() const override { return now_; }
    [[nodiscard]] TimeSpan OffsetAt(DateTime) const override { return offset_; }
    void Set(DateTime utcNow) { now_ = utcNow; }
    void Advance(TimeSpan span) { now_ = now_ + span; }

private:
    DateTime now_;
    TimeSpan offset_;
};

} // namespace engine
