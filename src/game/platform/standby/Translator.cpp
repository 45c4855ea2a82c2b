/*
 * Puts the translation of one key into a label, again on each language change. Without a document
 * or a label in it, text_ stays empty and updates do nothing.
 */
#include "game/platform/standby/Translator.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "game/platform/ISDK.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

namespace game {

void Translator::Created() {
    const auto* document = Object().Get<engine::LayoutDocument>();
    if (auto* label = document ? document->Root().Find<engine::Label>() : nullptr)
        text_ = std::static_pointer_cast<engine::Label>(label->shared_from_this());
}

void Translator::Started() {
    languageChanged_ = OrvexSDK::Language()->DataHandler.Connect([this] { UpdateText(); });
    // The language event may already have passed by now, so the text is set at once.
    if (OrvexSDK::SDK()->IsInitialized)
        UpdateText();
}

void Translator::UpdateText() {
    if (text_)
        text_->SetText(OrvexSDK::Language()->GetLocalizedValue(KeyFieldValue));
}

} // namespace game
