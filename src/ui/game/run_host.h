#pragma once

#include "kit/kit.h"
#include "run/run_data.h"

namespace ui {

class RunScreen;

/// One run after the other. With a path each is saved, and goes on from there at the next start.
class RunHost : public kit::Control {
public:
    RunHost(std::string character_id, std::string save_path)
        : character_id_(std::move(character_id)), save_path_(std::move(save_path))
    {
    }

protected:
    void build() override;

private:
    void begin_run(bool resume);
    void show_end();

    std::string character_id_;
    std::string save_path_;
    std::shared_ptr<const run::RunData> data_;
    RunScreen* screen_ = nullptr;
};

} // namespace ui
