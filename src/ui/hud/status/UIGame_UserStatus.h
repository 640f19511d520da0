#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"

#include <memory>
#include <string>

class Image;
class LevelSystem;
class ShortGameState;
class UIButtonController;
class UISlicedBar;
class UITextController;
class UserClient;

/// Who plays: portrait, nickname, and the hero's level. A tap tells more, and others may ask for it by a nickname.
class UIGame_UserStatus : public Component {
public:
    virtual void Setup(UserClient& user);
    virtual void UpdateUI();
    /// Nothing happens without a nickname.
    virtual void OpenUserStatusPopup(const std::string& nickname);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

protected:
    /// Everything that it shows says when it changes.
    virtual void Follow();
    void FollowLevel(LevelSystem& level, UISlicedBar& bar);
    static void ShowLevel(const LevelSystem& level, UISlicedBar& bar);

    UserClient* GetUser() const { return _user; }
    const std::string& GetNickname() const;
    void Open(const std::string& nickname);
    virtual std::unique_ptr<ShortGameState> MakeOwnStatus() const;

private:
    void UpdateNickname();
    void UpdateHeroIcon();

    EntitySpawn _userStatusPopupSpawn;
    Ref<UIButtonController> _userStatusBtn;
    Ref<Image> _characterIconImg;
    Ref<UITextController> _nicknameTxt;
    Ref<UISlicedBar> _levelBar;

    UserClient* _user = nullptr;
    Subscriptions _whileEnabled;
};
