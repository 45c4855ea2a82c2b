/*
 * Gathers what the diagnostic components report. The memory figures come from the operating system
 * and the C library; the lists come from walking the scene, the interface and the loaded assets.
 * Each list is built afresh on every call and describes that moment. If the asset package or the
 * user interface does not exist, the result is empty or zero.
 */
#include "game/core/diagnostics/MemoryInspection.h"

#include "engine/render/RenderTarget.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ImageElement.h"
#include "engine/ui/UserInterface.h"
#include "engine/world/Camera.h"
#include "game/core/AssetPackage.h"

#include <cstdlib>
#include <cxxabi.h>
#include <fstream>
#include <malloc.h>
#include <typeinfo>
#include <unistd.h>

namespace game {
namespace {

std::string ShortClassName(const engine::Component& component) {
    int status = 0;
    // The buffer comes from malloc and has to be released with free, after its text has been
    // copied into name. On failure the pointer is null, which free accepts, and the raw type name
    // is used.
    char* text = abi::__cxa_demangle(typeid(component).name(), nullptr, nullptr, &status);
    std::string name = status == 0 ? text : typeid(component).name();
    std::free(text);
    // Cuts off the namespaces: "game::ManagedMemoryAnalyzer" becomes "ManagedMemoryAnalyzer".
    const auto colon = name.rfind(':');
    return colon == std::string::npos ? name : name.substr(colon + 1);
}

void VisitActive(const engine::SceneObject& object,
                 const std::function<void(const engine::SceneObject&)>& visit) {
    // An inactive or destroyed object hides its whole subtree, even children that are active
    // themselves.
    if (!object.IsActiveSelf() || object.IsDestroyed())
        return;
    visit(object);
    for (std::size_t i = 0; i < object.ChildCount(); ++i)
        VisitActive(object.Child(i), visit);
}

InspectedTexture Describe(const engine::Sprite& sprite) {
    return {sprite.name, static_cast<int>(sprite.Size().x), static_cast<int>(sprite.Size().y), {}};
}

} // namespace

std::int64_t MemoryInspection::TotalAllocated() const {
    std::ifstream file("/proc/self/statm");
    std::int64_t pages = 0, resident = 0;
    // The file counts in pages: first the whole address space, then the part resident in memory.
    // The first number is read just to reach the second. 25'600 resident pages of 4'096 bytes make
    // 100 MB; if the file cannot be read, the result is 0.
    file >> pages >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

std::int64_t MemoryInspection::HeapSize() const {
    const auto info = mallinfo2();
    // Large blocks are mapped separately and are missing from uordblks, so hblkhd has to be added.
    return static_cast<std::int64_t>(info.uordblks + info.hblkhd);
}

void MemoryInspection::Collect() {
    // Gives free heap memory back to the system and touches nothing still in use, so callers must
    // release their data first. The 0 asks for no spare room at the top of the heap.
    malloc_trim(0);
}

std::vector<InspectedComponent> MemoryInspection::Components(engine::Scene& scene) const {
    std::vector<InspectedComponent> all;
    VisitActive(scene.Root(), [&](const engine::SceneObject& object) {
        for (const auto& component : object.Components()) {
            if (component->IsDestroyed() || !component->IsEnabled())
                continue;
            // Components that cannot list their fields still get an entry, with no fields, so
            // counts by class stay complete.
            auto* inspectable = dynamic_cast<IInspectable*>(component.get());
            all.push_back({ShortClassName(*component), object.name,
                           inspectable ? inspectable->ListFields() : std::vector<InspectedField>(),
                           component});
        }
    });
    return all;
}

std::vector<std::string> MemoryInspection::ObjectNames(engine::Scene& scene) const {
    std::vector<std::string> names;
    // Repeated names are kept, because ManagedMemoryAnalyzer counts how often each one occurs.
    VisitActive(scene.Root(), [&](const engine::SceneObject& object) { names.push_back(object.name); });
    return names;
}

std::vector<InspectedTexture> MemoryInspection::Textures() const {
    std::vector<InspectedTexture> textures;
    if (const auto* package = AssetPackage::Instance())
        for (const auto& sprite : package->LoadedSprites())
            textures.push_back(Describe(*sprite));
    return textures;
}

std::vector<MemoryInspection::ShownTexture> MemoryInspection::InterfaceTextures() const {
    std::vector<ShownTexture> shown;
    auto* userInterface = engine::UserInterface::Instance();
    if (!userInterface)
        return shown;
    userInterface->GetPanel().Root().VisitBelow([&](engine::Element& element) {
        const auto* image = dynamic_cast<engine::ImageElement*>(&element);
        // A sprite shown by two elements appears twice, once under each element's name.
        if (image && image->GetSprite() && image->IsShown())
            shown.push_back({element.name, Describe(*image->GetSprite())});
        return false;
    });
    return shown;
}

std::vector<MemoryInspection::ShownTexture> MemoryInspection::CameraTargets(engine::Scene& scene) const {
    std::vector<ShownTexture> targets;
    VisitActive(scene.Root(), [&](const engine::SceneObject& object) {
        const auto* camera = object.Get<engine::Camera>();
        if (camera && camera->target)
            targets.push_back(
                {object.name, {object.name, camera->target->Width(), camera->target->Height(), {}}});
    });
    return targets;
}

std::size_t MemoryInspection::LoadedClipCount() const {
    const auto* package = AssetPackage::Instance();
    return package ? package->LoadedClips().size() : 0;
}

std::int64_t MemoryInspection::SystemMemory() const {
    // The physical memory of the machine, not the program's share. Widening before the
    // multiplication avoids overflow where long has 32 bits.
    return std::int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE);
}

} // namespace game
