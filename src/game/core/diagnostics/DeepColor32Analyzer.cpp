/*
 * A run waits, walks the components, the cameras and the analytics classes, and then prints a
 * report. Findings go straight to the log, but large colour arrays are also kept in foundLeaks_,
 * which ties the steps together: AnalyzeField fills it, PrintAnalysisResults sorts and sums it,
 * and ClearFoundLeaks uses it later to find the same fields again. ClearFoundLeaks therefore has
 * nothing to clear until a run has finished its walk.
 */
#include "game/core/diagnostics/DeepColor32Analyzer.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <numeric>

namespace game {

using engine::Log;
using Kind = InspectedField::Kind;

namespace {

constexpr double kDelay = 2; // seconds
// The limits below have different units: colours, pixels, bytes, elements of a collection and
// characters of a text.
constexpr std::size_t kReportedColors = 1'000;
constexpr std::int64_t kReportedPixels = 1024 * 1024;
constexpr std::int64_t kReportedTextures = 11 * kMegabyte;
constexpr std::size_t kReportedCollection = 100;
constexpr std::size_t kReportedText = 10'000;

std::string InBrackets(std::int64_t bytes) {
    return "(" + ToMegabytes(bytes) + ")";
}

std::string Size(const InspectedTexture& texture) {
    return std::to_string(texture.width) + "x" + std::to_string(texture.height) + " " +
           InBrackets(texture.Bytes());
}

} // namespace

// Each call starts a further complete run. The only wait is at the top of the routine, so once a
// run has emptied foundLeaks_ it goes on to the report without suspending.
void DeepColor32Analyzer::RunAnalysisManually() {
    StartRoutine(DeepAnalysisRoutine());
}

engine::Routine DeepColor32Analyzer::DeepAnalysisRoutine() {
    co_await engine::Seconds(kDelay);
    Log::Info("=== НАЧАЛО ГЛУБОКОГО АНАЛИЗА COLOR32[] МАССИВОВ ===");
    // Without this a second run would list the arrays of the first one again. Until the delay is
    // over, the results of the previous run stay readable.
    foundLeaks_.clear();
    AnalyzeAllComponents();
    AnalyzeEngineSystemComponents();
    AnalyzeAnalyticsSpecific();
    PrintAnalysisResults();
    Log::Info("=== АНАЛИЗ ЗАВЕРШЁН ===");
}

void DeepColor32Analyzer::AnalyzeAllComponents() {
    Log::Info("🔍 Анализ всех Component компонентов...");
    const auto components = memory_->Components(GetScene());
    Log::Info("Найдено " + std::to_string(components.size()) + " Component компонентов");
    for (const auto& component : components)
        for (const auto& field : component.fields)
            AnalyzeField(component, field);
    Log::Info("📊 Найдено " + std::to_string(foundLeaks_.size()) + " потенциальных утечек в компонентах");
}

// The kind of the field decides what is measured: the element count for colours, the pixels of the
// first texture for a single picture, the summed bytes for an array of pictures. Of these, a
// colour array alone becomes an entry in foundLeaks_.
void DeepColor32Analyzer::AnalyzeField(const InspectedComponent& component, const InspectedField& field) {
    const std::string label = component.className + "." + field.name + " ";
    const auto bytes = static_cast<std::int64_t>(field.count) * kBytesPerPixel;
    const std::string elements = "= " + std::to_string(field.count) + " элементов " + InBrackets(bytes);
    switch (field.kind) {
    case Kind::ColorArray:
        if (field.count <= kReportedColors)
            return;
        // The size is divided as whole numbers, so an array of less than one megabyte is stored as
        // 0 MB. The component is held by a weak pointer, so an entry does not keep it alive.
        foundLeaks_.push_back({component.className, field.name, static_cast<int>(field.count),
                               bytes / kMegabyte, component.objectName, component.component});
        return Log::Warning("🚨 БОЛЬШОЙ Color32[]: " + label + elements + " на объекте '" +
                            component.objectName + "'");
    case Kind::ColorList:
        if (field.count > kReportedColors)
            Log::Warning("🚨 БОЛЬШОЙ List<Color32>: " + label + elements);
        return;
    case Kind::Texture:
        // The limit itself is allowed: 1024x1024 is 1'048'576 pixels and stays silent, while
        // 1025x1024 is reported.
        if (!field.textures.empty() && field.textures[0].Pixels() > kReportedPixels)
            Log::Warning("🖼️ БОЛЬШАЯ TEXTURE: " + label + "= " + Size(field.textures[0]) + " '" +
                         field.textures[0].name + "'");
        return;
    case Kind::TextureArray: {
        // The starting value is 64 bits wide because std::accumulate keeps its sum in that type; a
        // plain 0 would add up the bytes in an int.
        const auto total = std::accumulate(
            field.textures.begin(), field.textures.end(), std::int64_t{0},
            [](std::int64_t sum, const InspectedTexture& texture) { return sum + texture.Bytes(); });
        // Here a total equal to the limit is reported too, unlike the other limits in this method.
        if (total >= kReportedTextures)
            Log::Warning("🖼️ МАССИВ ТЕКСТУР: " + label + "= " +
                         std::to_string(field.count) + " текстур " + InBrackets(total));
        return;
    }
    // Texts and other collections are left to AnalyzeAnalyticsSpecific, which checks them for the
    // analytics classes alone.
    default:
        return;
    }
}

void DeepColor32Analyzer::AnalyzeEngineSystemComponents() {
    Log::Info("🔍 Анализ системных компонентов движка...");
    // No size limit applies here: each listed camera target is written out, however small.
    for (const auto& [camera, texture] : memory_->CameraTargets(GetScene()))
        Log::Warning("Camera '" + camera + "' RenderTexture: " + Size(texture));
}

void DeepColor32Analyzer::AnalyzeAnalyticsSpecific() {
    Log::Info("🔍 Детальный анализ GameAnalytics...");
    auto components = memory_->Components(GetScene());
    // The list is this method's own copy, so entries can be erased from it. Both searches are
    // needed because they mind upper and lower case: "GameAnalytics" contains "Ga" but not "GA".
    // The short one also lets in any class with these two capitals side by side.
    std::erase_if(components, [](const InspectedComponent& component) {
        return component.className.find("GA") == std::string::npos &&
               component.className.find("GameAnalytics") == std::string::npos;
    });
    Log::Info("Найдено " + std::to_string(components.size()) + " GameAnalytics компонентов:");
    for (const auto& component : components) {
        Log::Info("- " + component.className + " на объекте '" + component.objectName + "'");
        for (const auto& field : component.fields) {
            const std::string label =
                component.className + "." + field.name + " = " + std::to_string(field.count);
            if (field.kind == Kind::Text && field.count > kReportedText)
                Log::Warning("GameAnalytics большая строка: " + label + " символов");
            else if (field.kind == Kind::Collection && field.count > kReportedCollection)
                Log::Warning("GameAnalytics большая коллекция: " + label + " элементов");
        }
    }
}

// Sorts foundLeaks_ in place, so FoundLeaks() gives the largest arrays first once the report is
// out. The recommendations follow whether or not something was found.
void DeepColor32Analyzer::PrintAnalysisResults() {
    Log::Info("📊 === РЕЗУЛЬТАТЫ АНАЛИЗА ===");
    if (foundLeaks_.empty()) {
        for (const char* line :
             {"❌ Большие Color32[] массивы в компонентах НЕ НАЙДЕНЫ!",
              "Это означает, что утечка может быть:", "1. В статических полях системных классов движка",
              "2. В нативном коде движка (Texture внутренние данные)",
              "3. В временных массивах, которые пересоздаются", "4. В кэше движка (шейдеры, текстуры, меши)"})
            Log::Warning(line);
    } else {
        Log::Info("✅ Найдено " + std::to_string(foundLeaks_.size()) +
                  " источников больших Color32[] массивов:");
        // Compares whole megabytes. Arrays with the same number, such as all those stored as 0 MB,
        // keep the order in which they were met.
        std::stable_sort(foundLeaks_.begin(), foundLeaks_.end(),
                         [](const auto& a, const auto& b) { return a.memorySizeMB > b.memorySizeMB; });
        std::int64_t total = 0;
        for (const auto& leak : foundLeaks_) {
            // Adds the sizes already rounded down, so the total is a lower bound: three arrays of
            // 1.9 MB each count as 3 MB.
            total += leak.memorySizeMB;
            Log::Error("🚨 " + leak.componentName + "." + leak.fieldName + ": " +
                       std::to_string(leak.arraySize) + " элементов (" + std::to_string(leak.memorySizeMB) +
                       "MB) на '" + leak.sceneObject + "'");
        }
        Log::Info("📈 ОБЩИЙ РАЗМЕР найденных утечек: " + std::to_string(total) + "MB");
    }
    for (const char* line : {"💡 РЕКОМЕНДАЦИИ:", "1. Проверьте импорт настройки текстур (сжатие, размер)",
                             "2. Отключите GameAnalytics FPS мониторинг",
                             "3. Проверьте использование Canvas/Read", "4. Уменьшите разрешение UI текстур"})
        Log::Info(line);
}

// Takes a fresh list of components, because foundLeaks_ holds names and a weak pointer but no
// callback for clearing. The entries stay in foundLeaks_ afterwards; the next run removes them.
void DeepColor32Analyzer::ClearFoundLeaks() {
    const auto components = memory_->Components(GetScene());
    for (const auto& leak : foundLeaks_)
        for (const auto& component : components)
            for (const auto& field : component.fields) {
                // Comparing the pointers keeps two components of the same class apart. If the
                // component of an entry is gone, its pointer locks to null, which does not equal a
                // living component, and the entry is passed over.
                const bool isSame = component.component.lock() == leak.component.lock() &&
                                    component.className == leak.componentName && field.name == leak.fieldName;
                if (!isSame || field.kind != Kind::ColorArray || !field.clear)
                    continue;
                field.clear();
                Log::Info("✅ Очищено поле " + leak.componentName + "." + leak.fieldName);
            }
    memory_->Collect();
    Log::Info("🧹 Принудительная очистка завершена!");
}

} // namespace game
