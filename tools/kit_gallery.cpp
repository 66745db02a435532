// Shows every widget, box, text and particle feature on pages: in a window, turned with the arrow
// keys, or as pictures with `kit_gallery --pictures DIR [WIDTHxHEIGHT] [PAGE]`.

#include "base/log.h"
#include "gallery/moving_pages.h"
#include "gallery/widget_pages.h"
#include "kit/tree_program.h"

#include <cstdio>
#include <cstring>
#include <filesystem>

using namespace gallery;

namespace {

/// A page that only draws.
class Painted : public Control {
public:
    explicit Painted(void (*paint)(Painter&)) : paint_(paint) {}

protected:
    void draw(Painter& painter) override { paint_(painter); }

private:
    void (*paint_)(Painter&);
};

/// A page that draws anew in each frame.
template <class Page> class Moving : public Control {
public:
    Moving()
    {
        draws_live();
        every_frame(true);
    }

protected:
    void on_frame(double seconds) override { page_.step(float(seconds)); }
    void draw_live(Canvas& canvas, const Transform2D&, const Transform2D&, const Color&) override { page_.draw(canvas); }

private:
    Page page_;
};

struct Entry {
    std::string name;
    std::function<Control&(Control& parent)> make;
};

template <class Page> Entry entry(const char* name)
{
    return {name, [](Control& parent) -> Control& { return parent.add<Page>(); }};
}

std::vector<Entry> all_pages()
{
    std::vector<Entry> pages{entry<ButtonPage>("buttons"), entry<ContainerPage>("containers"), entry<TextPage>("texts"), entry<InputPage>("inputs"), entry<MenuPage>("menus"),
        entry<Moving<ParticlePage>>("particles"), entry<Moving<MaterialPage>>("materials"), entry<Moving<SolidPage>>("solids")};
    for (const Page& page : PAINT_PAGES)
        pages.push_back({page.name, [&page](Control& parent) -> Control& { return parent.add<Painted>(page.draw); }});
    return pages;
}

class Gallery : public Control {
public:
    Gallery() { hear_late_input(true); }

    void open(int index)
    {
        if (page_)
            page_->free();
        index_ = (index + int(pages_.size())) % int(pages_.size());
        page_ = &pages_[size_t(index_)].make(*this).fill();
    }
    int count() const { return int(pages_.size()); }
    const std::string& page_name() const { return pages_[size_t(index_)].name; }

protected:
    void on_late_input(InputEvent& event) override
    {
        if (event.is_key(Key::RIGHT))
            open(index_ + 1);
        else if (event.is_key(Key::LEFT))
            open(index_ - 1);
    }

private:
    std::vector<Entry> pages_ = all_pages();
    Control* page_ = nullptr;
    int index_ = 0;
};

/// Rests the pointer on the control that the page marked for it.
void point_at_marked(Tree& tree, Gallery& gallery)
{
    const Control* const pointed = gallery.find("hover");
    tree.input(InputEvent::motion(pointed ? pointed->canvas_center() : Vec2{-1, -1}));
}

void save_pictures(Tree& tree, TreeProgram& program, Gallery& gallery, const std::string& folder, const char* wanted)
{
    std::filesystem::create_directories(folder);
    for (int i = 0; i < gallery.count(); ++i) {
        gallery.open(i);
        if (wanted && gallery.page_name() != wanted)
            continue;
        Window::frame(program, 0);
        point_at_marked(tree, gallery);
        for (int frame = 0; frame < 20; ++frame)
            Window::frame(program, .05);
        const std::string path = folder + "/" + gallery.page_name() + ".png";
        std::printf("%s %s\n", Window::save_picture(path) ? "wrote" : "could not write", path.c_str());
    }
}

} // namespace

int main(int count, char** arguments)
try {
    const bool pictures = count > 2 && std::strcmp(arguments[1], "--pictures") == 0;
    WindowOptions options{.title = "Kit"};
    if (pictures && count > 3)
        std::sscanf(arguments[3], "%dx%d", &options.width, &options.height);
    Window::open(options);
    auto program = std::make_unique<TreeProgram>();
    Gallery& gallery = program->tree().add<Gallery>();
    gallery.fill();
    gallery.open(0);
    if (pictures) {
        save_pictures(program->tree(), *program, gallery, arguments[2], count > 4 ? arguments[4] : nullptr);
        program.reset();
        Window::close();
    } else
        Window::run(std::move(program));
    return 0;
} catch (const std::exception& error) {
    base::log_error("kit_gallery: %s", error.what());
    return 1;
}
