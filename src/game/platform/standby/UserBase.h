#pragma once

#include "game/platform/IUser.h"

namespace game::Orvex {

class ISDK;

/// A developer's test profile.
class UserBase : public IUser {
public:
    explicit UserBase(ISDK& sdk);
    void GetInfo() override;
    /// An empty address, or the one that means "no picture", clears the picture.
    engine::Routine DownloadImage(std::string imageUrl, ShowImage imageComponent,
                                  std::shared_ptr<IUserProfile> profile) override;

private:
    engine::Connection initialized_;
};

} // namespace game::Orvex
