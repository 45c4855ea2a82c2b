#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Component;
class Scene;
} // namespace engine

namespace game {

inline constexpr std::int64_t kMegabyte = 1024 * 1024;
inline constexpr std::int64_t kBytesPerPixel = 4;

/// "12MB"
inline std::string ToMegabytes(std::int64_t bytes) {
    return std::to_string(bytes / kMegabyte) + "MB";
}

struct InspectedTexture {
    std::string name;
    int width = 0;
    int height = 0;
    std::function<void()> release;

    [[nodiscard]] std::int64_t Pixels() const { return std::int64_t{width} * height; }
    [[nodiscard]] std::int64_t Bytes() const { return Pixels() * kBytesPerPixel; }
};

/// A member of a component that may hold much memory.
struct InspectedField {
    enum class Kind { ColorArray, ColorList, Texture, TextureArray, Collection, Text };

    std::string name;
    Kind kind{};
    std::size_t count = 0;                  // elements or characters
    std::vector<InspectedTexture> textures; // of the two kinds that hold some
    std::function<void()> clear;
};

/// A component implements this to take part in the memory diagnostics.
class IInspectable {
public:
    virtual ~IInspectable() = default;
    [[nodiscard]] virtual std::vector<InspectedField> ListFields() = 0;
};

struct InspectedComponent {
    std::string className;
    std::string objectName;
    std::vector<InspectedField> fields;
    std::weak_ptr<engine::Component> component;
};

/// What the memory diagnostics know of the program. All numbers are those of the process.
class MemoryInspection {
public:
    virtual ~MemoryInspection() = default;

    /// What the process occupies, in bytes.
    [[nodiscard]] virtual std::int64_t TotalAllocated() const;
    /// What its own code has allocated and not freed.
    [[nodiscard]] virtual std::int64_t HeapSize() const;
    /// Gives freed memory back to the system.
    virtual void Collect();

    // Of the scene, what is active.
    [[nodiscard]] virtual std::vector<InspectedComponent> Components(engine::Scene& scene) const;
    [[nodiscard]] virtual std::vector<std::string> ObjectNames(engine::Scene& scene) const;

    /// The pictures that somebody holds.
    [[nodiscard]] virtual std::vector<InspectedTexture> Textures() const;
    struct ShownTexture {
        std::string shownBy;
        InspectedTexture texture;
    };
    /// Pictures of the user interface.
    [[nodiscard]] virtual std::vector<ShownTexture> InterfaceTextures() const;
    /// Targets that cameras film into.
    [[nodiscard]] virtual std::vector<ShownTexture> CameraTargets(engine::Scene& scene) const;
    [[nodiscard]] virtual std::size_t LoadedClipCount() const;
    [[nodiscard]] virtual std::int64_t SystemMemory() const;
};

} // namespace game
