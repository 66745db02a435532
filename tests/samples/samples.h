#pragma once

#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/look/overlay.h"

#include <functional>
#include <ostream>
#include <string>
#include <vector>

/// Where a sample puts its screen, as large as the window.
class SamplePage : public kit::Control {
public:
    SamplePage() { fill(); }

    /// What Escape brings the screen to say. Overlays that are added to the page need no word.
    void leaves_by(kit::Signal<>& signal)
    {
        signal.connect(this, [this] { left_ = true; });
    }
    /// Escape does nothing here, as on the title.
    void has_no_way_out() { no_way_out_ = true; }

    bool has_way_out() const { return !no_way_out_; }
    bool left() const
    {
        const auto open = [](const auto& child) {
            const ui::Overlay* const overlay = dynamic_cast<ui::Overlay*>(child.get());
            return overlay && overlay->is_open();
        };
        return left_ || (overlays_ && std::none_of(children().begin(), children().end(), open));
    }
    /// Once the sample is made.
    void made()
    {
        each<ui::Overlay>([this](ui::Overlay&) { overlays_ = true; });
    }

private:
    bool left_ = false;
    bool no_way_out_ = false;
    bool overlays_ = false;
};

/// One state of one screen, made of sample data: a row in the list of screens.
struct Sample {
    std::string name; // "slots", "slots_empty"; also that of its picture
    std::function<void(SamplePage&)> make;
    double seconds = 1.5; // until it stands still

    friend std::ostream& operator<<(std::ostream& out, const Sample& sample)
    {
        return out << sample.name;
    }
};

/// The list of screens. Each room of `ui` has a file beside this one:
///
///     const Samples HOME = {
///         {"title", [](SamplePage& page) { page.add<TitleView>("1.0"); page.has_no_way_out(); }},
///         {"slots",
///          [](SamplePage& page) { page.leaves_by(page.add<SlotView>(slots()).back_pressed); }},
///     };
///
/// A test opens each at three sizes in all languages; `build/screens` takes their pictures and
/// clicks on them at random.
class Samples {
public:
    Samples(std::initializer_list<Sample> rows) { all().insert(all().end(), rows); }

    static std::vector<Sample>& all()
    {
        static std::vector<Sample> rows;
        return rows;
    }
};
