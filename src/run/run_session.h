#pragma once

#include "run/run_core.h"

namespace run {

class RunSession {
public:
    using OnSave = std::function<void(const Json& document)>; // the owner writes the file
    using Part = std::function<Flow<>(RunCore&)>;             // itself a coroutine
    static std::unique_ptr<RunSession> create(std::shared_ptr<const RunData>, RunStart, OnSave);
    static std::unique_ptr<RunSession> resume(std::shared_ptr<const RunData>, RunStart, const Json&,
                                              OnSave);
    /// One shop, event or pack without a run around it: for tests and new screens.
    static std::unique_ptr<RunSession> rehearse(std::shared_ptr<const RunData>, RunState, Part);

    const Moment& now() const { return core_.moment_; }
    AnswerError validate(const Answer&) const;
    AnswerError answer(Answer);
    bool over() const { return course_.done(); }
    void give_up();                                  // at any moment
    void battle_moved(const battle::BattleSession&); // after each command: joins the saved node
    void pass_time(int64_t microseconds);
    void save_time(); // when the game pauses or closes
    const RunCore& core() const { return core_; }
    std::vector<News> take_news()
    {
        return std::exchange(core_.news_, {});
    } // since it was last taken

private:
    RunSession() = default;
    void begin(Part part);

    RunCore core_;
    Part part_;     // a lambda has to outlive its coroutine
    Flow<> course_; // refers to the core: ends before it
};

} // namespace run
