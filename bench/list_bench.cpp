// What screens cost on one core, the longest lists among them: 350 cards, 1,010 charms, 50 runs.
// Each is opened, watched for three seconds, scrolled to and fro, and searched letter by letter.
//
//     list_bench            those that hold as much as a player can have
//     list_bench NAME       all whose names begin so; '' for every screen

#include "base/format.h"
#include "base/log.h"
#include "frames.h"
#include "kit/widgets/text_field.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/look/ui_theme.h"

#include <cstdio>
#include <cstdlib>
#include <nlohmann/json.hpp>

namespace {

constexpr int CARDS = 350;

/// The game's cards, and as many again under other ids as are missing.
std::shared_ptr<const battle::BattleData> many_cards()
{
    Json files = battle::BattleData::read_files();
    Json& cards = files["cards"];
    const Json known = cards;
    const auto is_owned = [](const Json& card) {
        return base::get_int(card, "class") != 99 && !base::get_bool(card, "token");
    };
    int count = int(std::count_if(known.begin(), known.end(), is_owned));
    for (int copy = 1; count < CARDS; ++copy)
        for (const Json& card : known)
            if (is_owned(card) && count < CARDS) {
                cards.push_back(card);
                cards.back()["id"] = base::format("%s_%d", base::get_text(card, "id"), copy);
                ++count;
            }
    return battle::BattleData::from_json(files);
}

/// Some go while they are watched.
template <class T> std::vector<kit::Weak<T>> all(kit::Tree& tree)
{
    std::vector<kit::Weak<T>> found;
    tree.each_node([&found](kit::Node& node) {
        if (T* const wanted = dynamic_cast<T*>(&node); wanted && wanted->visible_in_tree())
            found.push_back(wanted);
    });
    return found;
}

class Bench {
public:
    void measure(const Sample& sample)
    {
        Frames::Cost open;
        const double begun = own_ms();
        SamplePage& page = frames_.tree.add<SamplePage>();
        sample.make(page);
        const double built = own_ms() - begun;
        frames_.next(open);
        frames_.next(open);
        frames_.worst = 0;
        const Frames::Cost shown = frames_.pass(3);
        std::printf("%-22s open %5.1f ms   frame %5.2f, worst %5.2f", sample.name.c_str(),
                    built + open.sum, shown.mean(), frames_.worst);

        const auto areas = all<kit::ScrollArea>(frames_.tree);
        const auto fields = all<kit::TextField>(frames_.tree);
        if (!areas.empty() || !fields.empty()) {
            Frames::Cost scrolling, typing;
            for (const auto& area : areas) { // its pictures come in
                Frames::Cost unpacking;
                scroll(area, unpacking);
                frames_.pass(3);
            }
            frames_.worst = 0;
            for (const auto& area : areas)
                scroll(area, scrolling);
            std::printf("   scroll %5.2f, worst %5.2f", scrolling.mean(), frames_.worst);
            frames_.worst = 0;
            for (const auto& field : fields)
                if (field)
                    type(*field, typing);
            if (typing.frames > 0)
                std::printf("   letter %5.2f, worst %5.2f", typing.mean(), frames_.worst);
        }
        std::printf("\n");
        page.free();
        frames_.pass(.1);
    }

private:
    /// With the wheel, down and up again.
    void scroll(const kit::Weak<kit::ScrollArea>& area, Frames::Cost& cost)
    {
        if (!area)
            return;
        const kit::Vec2 at = area->canvas_center();
        frames_.tree.input(kit::InputEvent::motion(at));
        for (int i = 0; i < 60; ++i) {
            frames_.tree.input(kit::InputEvent::wheel(at, {0, i < 30 ? -1.f : 1.f}));
            frames_.next(cost);
        }
    }
    void type(kit::TextField& field, Frames::Cost& cost)
    {
        field.take_focus();
        for (const char* letter : {"A", "T", "K", "+", "1"}) {
            frames_.tree.input(kit::InputEvent::typed(letter));
            frames_.next(cost);
        }
    }

    Frames frames_;
};

} // namespace

int main(int count, char** arguments)
try {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    kit::Window::open({.title = "Bench", .frame_limit = 0});
    {
        kit::renderer()->textures.waits_for_files = false; // as in a window
        ui::App app(many_cards());
        Bench bench;
        ui::UiTheme::install();
        for (const Sample& sample : Samples::all())
            if (count > 1 ? sample.name.starts_with(arguments[1]) : sample.name.ends_with("_full"))
                bench.measure(sample);
    }
    kit::Window::close();
    return 0;
} catch (const std::exception& error) {
    base::log_error("list_bench: %s", error.what());
    return 1;
}
