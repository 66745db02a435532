#pragma once

#include "kit/tree/control.h"

#include <functional>
#include <string>
#include <vector>

namespace kit {
class Picture;
}

namespace ui {

class PointerFrame;
class SpeechBubble;

/// The guide steps in and says a page or more. A press, Space or Enter finishes the page or turns
/// it; nothing below hears of the pointer or a key meanwhile. Goes away after the last page.
class NaviTip : public kit::Fluent<NaviTip> {
public:
    kit::Signal<> closed;

    /// The picture is a path; without a file its place stays empty.
    NaviTip(std::vector<std::string> pages, const std::string& picture);
    /// Where on the canvas that is of which a page speaks, asked in every frame. She points at it,
    /// and stands where she does not hide it.
    NaviTip& points_at(std::function<kit::Rect(int page)> place);
    /// Her words stand above that place of the canvas: a press too many is not to land there.
    NaviTip& stands_above(std::function<kit::Rect()> buttons);
    /// The same in other words, as after a change of language. What she says begins anew.
    void say(std::vector<std::string> pages);

    /// What a press does.
    void tap();
    bool is_typing() const;
    void advance();
    void close();
    int page_index() const { return int(page_); }

protected:
    void on_entered() override;
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;
    void on_input(kit::InputEvent& event) override;
    void on_early_input(kit::InputEvent& event) override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void show_page();
    void stand(bool at_left);
    bool is_in_front() const;

    std::vector<std::string> pages_;
    size_t page_ = 0;
    std::function<kit::Rect(int page)> place_;
    std::function<kit::Rect()> buttons_;
    kit::Control* sheet_ = nullptr;
    kit::Control* speaker_ = nullptr; // she and her bubble
    kit::Picture* navi_ = nullptr;    // she alone
    bool at_left_ = false;
    SpeechBubble* bubble_ = nullptr;
    PointerFrame* frame_ = nullptr;
};

} // namespace ui
