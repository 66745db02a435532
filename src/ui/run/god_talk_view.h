#pragma once

#include "kit/kit.h"
#include "run/map/god_floor.h"
#include "run/map/map_scenes.h"
#include "run/rules/run_core.h"
#include "ui/look/character_art.h"
#include "ui/look/speech_bubble.h"

#include <deque>

namespace ui {

/// The hero and a god, one line after the other. A press shows the whole line, the next one leads
/// on; some lines wait for a choice.
class GodTalkView : public kit::Control {
public:
    explicit GodTalkView(const run::RunCore& core) : core_(core) {}

    kit::Task<run::Answer> ask(const run::Moment& now);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> say(run::TalkLine line);

    const run::RunCore& core_;
    const run::God* god_ = nullptr;
    std::string hero_name_;
    std::deque<run::TalkLine> lines_;
    kit::Picture* portrait_ = nullptr;
    CharacterArt* hero_ = nullptr;
    kit::Label* speaker_ = nullptr;
    SpeechBubble* speech_ = nullptr;
    kit::Column* choices_ = nullptr;
    kit::Signal<> pressed_;
    kit::Signal<int> chosen_;
};

} // namespace ui
