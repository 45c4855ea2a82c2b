#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

struct _TTF_Font;

namespace engine {

class Files;

/// The program's fonts, opened once for each size, weight and outline. Main thread only.
class Fonts {
public:
    struct Face {
        int size = 16; // pixels
        int weight = 500;
        int outline = 0;
        bool isItalic = false;
        bool isEmoji = false; // pictures of their own colours, in the font's one size
        friend bool operator==(const Face&, const Face&) = default;
    };

    explicit Fonts(const Files& files);
    ~Fonts();
    Fonts(const Fonts&) = delete;
    Fonts& operator=(const Fonts&) = delete;

    /// Null when the font's file is missing (said once in the log).
    _TTF_Font* Open(const Face& face);
    /// How wide a piece of one line is, in pixels. Without the file: a guess.
    float Width(const Face& face, std::string_view text);
    float Ascent(const Face& face);
    /// Whether the character comes from the emoji font.
    bool IsEmoji(char32_t character);
    /// Closes all of them: after a change of the window's size most are never asked for again.
    void Clear();
    /// How many widths were measured rather than remembered.
    [[nodiscard]] std::size_t Measured() const { return measured_; }

private:
    struct Font;
    struct FaceHash {
        std::size_t operator()(const Face& face) const {
            return static_cast<std::size_t>(face.size * 4096 + face.weight * 4 + face.outline * 64 +
                                            face.isItalic * 2 + face.isEmoji);
        }
    };

    Font& Get(const Face& face);
    const std::string& PathOf(const Face& face);

    const Files& files_;
    std::unordered_map<std::string, std::string> paths_; // on this machine, by name
    std::unordered_map<Face, std::unique_ptr<Font>, FaceHash> fonts_;
    std::unordered_map<char32_t, bool> emoji_;
    std::size_t measured_ = 0;
};

} // namespace engine
