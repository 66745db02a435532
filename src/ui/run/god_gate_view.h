#pragma once

#include "kit/kit.h"
#include "run/map/god_floor.h"
#include "run/rules/run_core.h"
#include "ui/look/speech_bubble.h"
#include "ui/run/gate_scene.h"

namespace ui {

/// Behind the last boss: a gate, and the gods that may hear the tale. A first press lets one speak,
/// a second chooses her.
class GodGateView : public kit::Control {
public:
    explicit GodGateView(const run::RunCore& core) : core_(core) {}

    kit::Task<run::Answer> ask(const run::Moment& now);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    class Slot;

    void show_gate();
    kit::Task<> appear();
    void show_gods();
    void press(int god);
    void select(int god);
    const std::vector<run::God>& gods() const { return core_.data->god_floor->gods; }

    const run::RunCore& core_;
    kit::Control* page_ = nullptr;
    GateScene* scene_ = nullptr;
    kit::Column* words_ = nullptr; // below the gate
    kit::Signal<> hurried_;
    std::vector<Slot*> slots_;
    SpeechBubble* speech_ = nullptr;
    int selected_ = -1;
    double selected_sec_ = 0; // ago
    kit::Signal<int> chosen_;

    void on_frame(double seconds) override { selected_sec_ += seconds; }
};

} // namespace ui
