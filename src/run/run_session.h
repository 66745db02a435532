#pragma once

#include "run/rules/run_core.h"

namespace run {

/// The door to a run: it asks, and goes on with each answer.
///
///     while (!run->over())
///         run->answer(ask_player(run->now()));
class RunSession {
public:
    using OnSave = std::function<void(const Json& document)>; // the owner writes the file
    using Part = std::function<Flow<>(RunCore&)>;             // itself a coroutine

    /// Already at its first question.
    static std::unique_ptr<RunSession> create(std::shared_ptr<const RunData>, RunStart, OnSave);
    /// Null, with a line in the log, for a document that no run could go on from.
    static std::unique_ptr<RunSession> resume(std::shared_ptr<const RunData>, RunStart, const Json&,
                                              OnSave);
    /// One shop, event or pack without a run around it: for tests and new screens.
    static std::unique_ptr<RunSession> rehearse(std::shared_ptr<const RunData>, RunState, Part);

    // ---- Questions and answers
    const Moment& now() const { return core_.moment_; }
    AnswerError validate(const Answer&) const;
    AnswerError answer(Answer);
    bool over() const { return course_.done(); }
    /// Since it was last taken.
    std::vector<News> take_news() { return std::exchange(core_.news_, {}); }
    const RunCore& core() const { return core_; }

    // ---- What happens beside them
    /// At any moment. A god has a last word, else the run is over.
    void give_up();
    /// After each command of a battle: it joins the saved node.
    void battle_moved(const battle::BattleSession&);
    /// The player was shown a card as it has grown.
    void see_unlock(const std::string& card_id, int level);
    void pass_time(int64_t microseconds);
    /// When the game pauses or closes.
    void save_time();

    /// The makers have changed something: the run's result counts for nobody else.
    void mark_debug_used();
    // For them, on the map: an elite as the next step, or the gods at once.
    void force_elite(const std::string& enemy_id);
    void jump_to_gods();

private:
    explicit RunSession(std::shared_ptr<const RunData>, RunStart = {}, OnSave = {});
    void begin(Part part);

    RunCore core_;
    Part part_;     // a lambda has to outlive its coroutine
    Flow<> course_; // refers to the core: ends before it
};

} // namespace run
