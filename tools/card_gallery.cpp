// Shows the cards on pages, in a window or as pictures: card_gallery [--pictures FOLDER [WIDTHxHEIGHT [PAGE]]]

#include "kit/kit.h"
#include "kit/tree_program.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/look/palette.h"

#include <cstdio>
#include <cstring>
#include <filesystem>

namespace {

using namespace kit;
using namespace ui;


void hand(Control& page)
{
    page.add<ColorRect>(Fill{rgb(0x241d52), rgb(0x14102f)}).fill();
    const auto& cards = app().data->cards.cards();
    for (int i = 0; i < 18; ++i) {
        const CardInfo info = card_info(*cards[size_t(i * 7 % int(cards.size()))]);
        page.add<Panel>(Box{.fill = rgb(0x3a3f62), .radius = 5, .margin = 6, .shadow = {SHADOW, {0, 4}, 6}})
            .place({20 + float(i % 9) * 140, 20 + float(i / 9) * 200, 136, 190})
            .add<CardFace>(info, 1.25f)
            .veiled(i == 5);
    }
    for (int i = 0; i < 14; ++i) {
        CardInfo info = card_info(*cards[size_t(i * 11 % int(cards.size()))]);
        info.cost = CardInfo::HIDDEN;
        page.add<Panel>(Box{.fill = i < 7 ? rgb(0x6b3333) : rgb(0x294d6b), .radius = 4, .margin = 6, .shadow = {SHADOW, {0, 4}, 6}})
            .place({20 + float(i % 7) * 178, 430 + float(i / 7) * 124, 172, 116})
            .add<CardFace>(info, 1);
    }
}

struct Page {
    const char* name;
    void (*build)(Control& page);
};
constexpr Page PAGES[] = {{"hand", hand}};

class Gallery : public Control {
public:
    Gallery() { hear_late_input(true); }

    void open(int index)
    {
        if (page_)
            page_->free();
        index_ = (index + int(std::size(PAGES))) % int(std::size(PAGES));
        page_ = &add<Control>();
        page_->fill();
        PAGES[index_].build(*page_);
    }

protected:
    void on_late_input(InputEvent& event) override
    {
        if (event.is_key(Key::RIGHT))
            open(index_ + 1);
        else if (event.is_key(Key::LEFT))
            open(index_ - 1);
    }

private:
    Control* page_ = nullptr;
    int index_ = 0;
};

void save_pictures(TreeProgram& program, Gallery& gallery, const std::string& folder, const char* wanted)
{
    std::filesystem::create_directories(folder);
    for (int i = 0; i < int(std::size(PAGES)); ++i) {
        if (wanted && std::strcmp(wanted, PAGES[i].name) != 0)
            continue;
        gallery.open(i);
        for (int frame = 0; frame < 20; ++frame)
            Window::frame(program, .05);
        const std::string path = folder + "/" + PAGES[i].name + ".png";
        std::printf("%s %s\n", Window::save_picture(path) ? "wrote" : "could not write", path.c_str());
    }
}

} // namespace

int main(int count, char** arguments)
try {
    const bool pictures = count > 2 && std::strcmp(arguments[1], "--pictures") == 0;
    WindowOptions options{.title = "Cards"};
    if (pictures && count > 3)
        std::sscanf(arguments[3], "%dx%d", &options.width, &options.height);
    Window::open(options);
    {
        App shared(battle::BattleData::load());
        Tree tree(Window::canvas_size());
        TreeProgram program(tree);
        Gallery& gallery = tree.add<Gallery>();
        gallery.fill();
        if (pictures) {
            save_pictures(program, gallery, arguments[2], count > 4 ? arguments[4] : nullptr);
        } else {
            gallery.open(0);
            Window::run(program);
        }
    }
    Window::close();
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "card_gallery: %s\n", error.what());
    return 1;
}
