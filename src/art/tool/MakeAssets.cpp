// Writes all pictures of the game, or shows them:
//
//   make_assets write ASSETS CACHE            every sprite group, the manifest and the tables
//   make_assets sheet FILE.png GROUP[,GROUP...] [EVERY [COLUMNS [CELL]]]     a contact sheet; CELL is the
//   width of a picture make_assets one FILE.png GROUP NAME [WIDTH]                   a single picture
//   make_assets list the groups and how many pictures each has

#include "art/groups/AllGroups.h"
#include "art/tool/AssetWriter.h"
#include "art/tool/ContactSheet.h"
#include "art/tool/PictureTables.h"
#include "art/tool/PlaceTable.h"
#include "art/tool/Raster.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstdlib>
#include <exception>
#include <fstream>
#include <iostream>
#include <iterator>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

using Arguments = std::vector<std::string>;

constexpr const char* kUsage = "usage: make_assets write ASSETS CACHE\n"
                               "       make_assets sheet FILE.png GROUP[,GROUP...] [EVERY [COLUMNS [CELL]]]\n"
                               "       make_assets one FILE.png GROUP NAME [WIDTH]\n"
                               "       make_assets list\n";

// Text that is no number reads as 0 and is raised to 1, as are negative numbers. DrawContactSheet
// relies on this: it steps by every and divides by columns, so neither may be 0.
int NumberAt(const Arguments& arguments, std::size_t index, int otherwise) {
    return arguments.size() > index ? std::max(1, std::atoi(arguments[index].c_str())) : otherwise;
}

// A label must match exactly; an unknown one throws, which main turns into a message and a failing
// exit code. The group is moved out because the local list ends with this call.
art::Group GroupOf(const std::string& label) {
    std::vector<art::Group> groups = art::AllGroups();
    const auto found = std::find_if(groups.begin(), groups.end(),
                                    [&](const art::Group& group) { return group.label == label; });
    if (found == groups.end()) {
        throw std::runtime_error("no group " + label);
    }
    return std::move(*found);
}

void Write(const std::filesystem::path& assets, const std::filesystem::path& cache) {
    // Creates ASSETS as well where needed, since the streams below cannot create folders. The
    // tables lie beside the sprites folder because AssetWriter deletes files in there that are not
    // its own results.
    std::filesystem::create_directories(assets / "sprites");
    std::ofstream(assets / "places.json", std::ios::binary) << art::PlaceTable();
    std::ofstream(assets / "figure.json", std::ios::binary) << art::FigureTable();
    std::ofstream(assets / "rods.json", std::ios::binary) << art::RodTable();
    art::AssetWriter(assets / "sprites", cache).Write(art::AllGroups());
}

void DrawSheet(const Arguments& arguments) {
    art::SheetLayout layout;
    layout.every = NumberAt(arguments, 3, 1);
    layout.columns = NumberAt(arguments, 4, layout.columns);
    if (arguments.size() > 5) {
        // A CELL of 160 gives cells of 160 by 120, margins and label included; without it the
        // layout's own size stays.
        layout.cellWidth = NumberAt(arguments, 5, 0);
        layout.cellHeight = layout.cellWidth * 3 / 4;
    }
    std::vector<art::Sprite> sprites;
    std::istringstream labels(arguments[2]);
    for (std::string label; std::getline(labels, label, ',');) {
        // The groups are joined in the order given, and EVERY counts through the joined list: with
        // groups of 7 and 5 and EVERY 5, sprites 0, 5 and 10 are shown, the last being number 3 of
        // the second group.
        art::Group group = GroupOf(label);
        std::move(group.sprites.begin(), group.sprites.end(), std::back_inserter(sprites));
    }
    art::DrawContactSheet(sprites, layout, arguments[1]);
}

void DrawOne(const Arguments& arguments) {
    for (const art::Sprite& sprite : GroupOf(arguments[2]).sprites) {
        if (sprite.name == arguments[3]) {
            // Without a height the picture gets as high as its width asks for. The surface lives
            // to the end of this statement, so the pointer holds while the file is saved.
            IMG_SavePNG(art::Render(sprite, NumberAt(arguments, 4, 1280)).get(), arguments[1].c_str());
            return;
        }
    }
    throw std::runtime_error("no picture " + arguments[3]);
}

int Run(const Arguments& arguments) {
    const std::string command = arguments.empty() ? "" : arguments[0];
    // The counts include the command itself. This command takes no further arguments, while the
    // others ignore surplus ones.
    if (command == "write" && arguments.size() == 3) {
        Write(arguments[1], arguments[2]);
    } else if (command == "sheet" && arguments.size() >= 3) {
        DrawSheet(arguments);
    } else if (command == "one" && arguments.size() >= 4) {
        DrawOne(arguments);
    } else if (command == "list") {
        for (const art::Group& group : art::AllGroups()) {
            std::cout << group.label << ": " << group.sprites.size() << "\n";
        }
    } else {
        std::cerr << kUsage;
        return EXIT_FAILURE;
    }
    return EXIT_SUCCESS;
}

} // namespace

int main(int argumentCount, char** arguments) {
    try {
        // Leaves out the program's name, so that arguments[0] is the command.
        return Run({arguments + 1, arguments + argumentCount});
    } catch (const std::exception& error) {
        std::cerr << "make_assets: " << error.what() << "\n";
        return EXIT_FAILURE;
    }
}
