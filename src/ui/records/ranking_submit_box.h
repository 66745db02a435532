#pragma once

#include "kit/kit.h"

namespace online {
struct SubmitReply;
}
namespace profile {
struct RunRecord;
}

namespace ui {

/// Sends a finished run to the online ranking, and tells how it went.
class RankingSubmitBox : public kit::Fluent<RankingSubmitBox, kit::Column> {
public:
    /// The run is in the ranking now: whoever keeps its record marks it.
    kit::Signal<> sent;

    /// `default_name` is proposed on a device that has sent nothing yet; the question for it opens
    /// on `host`.
    RankingSubmitBox(std::shared_ptr<const profile::RunRecord> record, std::string default_name,
                     kit::Control& host, float text_size = 18);

    void submit();
    /// What the service says to a run that it took.
    static std::string result_text(const online::SubmitReply& reply,
                                   const std::string& character_name,
                                   const std::string& player_name);

private:
    void ask_for_name();
    kit::Task<> send(std::string player_name);
    bool is_blocked();
    void show(const char* caption, bool enabled, std::string text, const kit::Color& color);

    std::shared_ptr<const profile::RunRecord> record_;
    std::string default_name_;
    kit::Control& host_;
    kit::Button& button_;
    kit::Label& status_;
    bool submitted_ = false;
    kit::Routine sending_;
};

} // namespace ui
