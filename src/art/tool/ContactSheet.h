#pragma once

#include "art/groups/Group.h"

#include <string>
#include <vector>

namespace art {

struct SheetLayout {
    int columns = 10;
    int cellWidth = 140;
    int cellHeight = 104;
    int every = 1; // 5 shows each fifth sprite only
};

/// Writes one PNG (or JPEG, by the file's ending) with all sprites and their names, to be looked at.
void DrawContactSheet(const std::vector<Sprite>& sprites, const SheetLayout& layout, const std::string& file);

} // namespace art
