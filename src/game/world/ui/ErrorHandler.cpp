/*
 * Copies logged errors into a label on the screen when the platform's debug flag is set. A log
 * call may come from any thread, so the listener only queues a task, and the label is touched when
 * the scene's queue runs it.
 */
#include "game/world/ui/ErrorHandler.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "game/platform/OrvexSDK.h"

namespace game {

void ErrorHandler::Started() {
    if (!OrvexSDK::Instance() || !OrvexSDK::Instance()->DebogMode)
        return;
    // Other threads log, too.
    log_ = engine::Log::Listen([self = weak_from_this(), this, &queue = GetScene().Queue()](
                                   engine::LogLevel level, const std::string& text) {
        if (level == engine::LogLevel::Error)
            queue.Append([self, this, text] {
                // The object may be gone by the time the queue runs, so this is tested before
                // `this` is used.
                if (!self.expired())
                    DisplayError(text);
            });
    });
}

void ErrorHandler::DisplayError(const std::string& text) {
    auto* label = Object().Get<engine::LayoutDocument>()->Root().Find<engine::Label>("error-label");
    label->SetDisplay(engine::Display::Flex);
    // Errors pile up: a new one goes below those already shown.
    label->SetText(label->Text() + text + "\n\n");
}

} // namespace game
