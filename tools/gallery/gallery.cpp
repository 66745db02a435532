/*
 * Shows a list of pages one at a time, in a window or as one PNG file each. `run` opens the
 * window, lets `prepare` work on the control tree and only then adds the `Gallery`, which builds
 * its first page at once. The arrow keys and the saving of pictures both go through `open`, so a
 * single page stands at any time.
 */
#include "gallery/gallery.h"

#include "base/command_line.h"
#include "base/log.h"

#include <cstdio>
#include <cstring>
#include <filesystem>

namespace gallery {

namespace {

class Gallery : public kit::Control {
public:
    explicit Gallery(std::vector<Entry> pages) : pages_(std::move(pages))
    {
        fill();
        hear_late_input(true);
        open(0);
    }

    void open(int index)
    {
        if (page_)
            page_->free();
        const int count = int(pages_.size());
        // Turns round at both ends: of 3 pages, -1 gives 2 and 3 gives 0. There has to be at least
        // one page.
        index_ = (index + count) % count;
        page_ = &add<kit::Control>().fill();
        pages_[size_t(index_)].make(*page_);
    }

    void save_pictures(kit::TreeProgram& program, const std::string& folder, const char* wanted)
    {
        std::filesystem::create_directories(folder);
        for (size_t i = 0; i < pages_.size(); ++i) {
            if (wanted && pages_[i].name != wanted)
                continue;
            open(int(i));
            // A frame without time comes first, so that the new page has its places before the
            // pointer is put on one of its controls.
            kit::Window::frame(program, 0);
            rest_pointer(program.tree());
            // 20 frames of .05 make one second, enough for movement and hover to show.
            for (int frame = 0; frame < 20; ++frame)
                kit::Window::frame(program, .05);
            const std::string path = folder + "/" + pages_[i].name + ".png";
            std::printf("%s %s\n", kit::Window::save_picture(path) ? "wrote" : "could not write",
                        path.c_str());
        }
    }

protected:
    void on_late_input(kit::InputEvent& event) override
    {
        if (event.is_key(kit::Key::RIGHT))
            open(index_ + 1);
        else if (event.is_key(kit::Key::LEFT))
            open(index_ - 1);
    }

private:
    /// On the control that the page named for it.
    void rest_pointer(kit::Tree& tree)
    {
        const Control* const pointed = find("hover");
        // Without a control named "hover" the pointer goes outside the window, so none left from
        // the page before stays lit.
        tree.input(kit::InputEvent::motion(pointed ? pointed->canvas_center() : kit::Vec2{-1, -1}));
    }

    std::vector<Entry> pages_;
    Control* page_ = nullptr;
    int index_ = 0;
};

} // namespace

int run(int count, char** arguments, const char* title, std::vector<Entry> pages,
        const std::function<std::shared_ptr<void>(kit::Tree&)>& prepare)
try {
    base::set_command_line(count, arguments);
    const bool pictures = count > 2 && std::strcmp(arguments[1], "--pictures") == 0;
    kit::WindowOptions options{.title = title};
    if (pictures && count > 3)
        std::sscanf(arguments[3], "%dx%d", &options.width, &options.height);
    kit::Window::open(options);
    auto program = std::make_unique<kit::TreeProgram>();
    const std::shared_ptr<void> kept = prepare(program->tree());
    Gallery& gallery = program->tree().add<Gallery>(std::move(pages));
    if (pictures) {
        gallery.save_pictures(*program, arguments[2], count > 4 ? arguments[4] : nullptr);
        // The controls go while the window is still open and while `kept` still lives.
        program.reset();
        kit::Window::close();
    } else {
        kit::Window::run(std::move(program));
    }
    return 0;
} catch (const std::exception& error) {
    base::log_error("%s: %s", title, error.what());
    return 1;
}

} // namespace gallery
