#pragma once

#include <cassert>
#include <cstdint>
#include <memory>
#include <utility>

namespace run {

// The one list of what a run can show: each is a record in one of `*_scenes.h`. A new one does not
// compile before a view shows it.
// clang-format off
#define RUN_SCENES(X) \
    X(MapOpen) X(Rested) X(FloorCleared) X(GodGate) X(GodTalk) \
    X(BattleDue) X(BattleSettled) \
    X(RewardRow) X(PackOpen) X(PackTaken) X(SlotRolled) X(CookVisit) X(DishCooked) X(RelicModes) \
    X(RelicChoice) X(MarkChoice) X(ChestKinds) X(ChestsClosed) X(ChestsOpened) \
    X(EventOpen) X(EventOffers) X(PrizePick) X(RewardRelic) X(DiceRolled) X(CardsUpgraded) \
    X(MarksStamped) X(LostItem) X(EventOver) \
    X(ShopOpen) X(RelicOrMoney) X(RelicSale) \
    X(DeckPick)
// clang-format on

#define X(name) struct name;
RUN_SCENES(X)
#undef X

#define X(name) , name
enum class SceneType : uint8_t { NONE RUN_SCENES(X) };
#undef X

template <class Record> constexpr SceneType SCENE_TYPE = SceneType::NONE;
#define X(name) template <> inline constexpr SceneType SCENE_TYPE<name> = SceneType::name;
RUN_SCENES(X)
#undef X

/// What there is to see: one of those records. Copies share it.
class Scene {
public:
    Scene() = default; // nothing was asked yet
    template <class Record>
    Scene(Record record)
        : type_(SCENE_TYPE<Record>), record_(std::make_shared<const Record>(std::move(record)))
    {
        static_assert(SCENE_TYPE<Record> != SceneType::NONE, "missing in RUN_SCENES");
    }

    SceneType type() const { return type_; }
    const char* name() const
    {
#define X(name) , #name
        constexpr const char* NAMES[] = {"nothing" RUN_SCENES(X)};
#undef X
        return NAMES[size_t(type_)];
    }

    /// Null when it is something else.
    template <class Record> const Record* as() const
    {
        static_assert(SCENE_TYPE<Record> != SceneType::NONE, "missing in RUN_SCENES");
        return type_ == SCENE_TYPE<Record> ? static_cast<const Record*>(record_.get()) : nullptr;
    }

    /// Calls `visitor` with the record, as `battle::Event` does.
    template <class Visitor> decltype(auto) visit(Visitor&& visitor) const
    {
        switch (type_) {
#define X(name)                                                                                    \
    case SceneType::name:                                                                          \
        return visitor(*static_cast<const name*>(record_.get()));
            RUN_SCENES(X)
#undef X
        case SceneType::NONE:
            break;
        }
        assert(!"no scene");
        __builtin_unreachable();
    }

private:
    SceneType type_ = SceneType::NONE;
    std::shared_ptr<const void> record_;
};

} // namespace run
