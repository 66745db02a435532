#pragma once

#include "kit/kit.h"

namespace ui {

/// How a great event begins: a flash, or a light that comes down, and its title. A press ends it.
class EventIntro : public kit::Control {
public:
    struct Look {
        std::string title, subtitle;
        kit::Color color{};
        double seconds = 2;
        std::string sound;
        bool descends = false;
    };

    explicit EventIntro(Look look) : look_(std::move(look)) {}
    /// Until it is over. The caller frees it.
    kit::Task<> play();

protected:
    void on_input(kit::InputEvent& event) override;

private:
    void flash();
    void descend();
    void show_title(const kit::Color& color, double delay);

    Look look_;
    kit::Signal<> pressed_;
};

} // namespace ui
