#pragma once

#include "base/json_box.h"
#include "battle/data/battle_data.h"
#include "workshop/json_text_edit.h"

#include <array>
#include <map>

namespace workshop {

/// Looks and sounds of card effects while somebody works on them. A change holds at once in all
/// battles with this data; the file of cards only learns of it when it is saved.
class EffectDraft {
public:
    static constexpr const char* FILE = "data/cards.json";

    enum Field { FX, SFX, HIT_FX };
    static constexpr std::array FIELDS{"fx", "sfx", "hit_fx"};

    /// One effect of a card.
    struct Slot {
        JsonTextEdit::Path path; // from the card's record
        const battle::Effect* effect = nullptr;
        std::string label;
        std::string target; // as the file has it
    };

    explicit EffectDraft(std::shared_ptr<const battle::BattleData> data);

    /// Those that both the file and the loaded data have.
    std::vector<Slot> slots(const std::string& card_id) const;
    static const std::string& value(const battle::Effect& effect, Field field);
    /// An empty value takes the member out of the record.
    void set(const std::string& card_id, const Slot& slot, Field field, const std::string& value);

    int count() const { return int(changes_.size()); }
    bool touches(const std::string& card_id) const;
    bool touches(const battle::Effect& effect) const;

    struct Saved {
        bool done = false;
        std::string message;
    };
    /// The file is written as a whole or stays as it was; then the changes stay, too.
    Saved save();
    int revert();

private:
    struct Change {
        std::string card_id;
        JsonTextEdit::Path path;
        const battle::Effect* effect = nullptr;
        Field field = FX;
        std::string before;
    };
    void change_live(const std::string& card_id, const battle::Effect& effect, Field field,
                     const std::string& value);
    /// The file says what the effect looks like now.
    static bool is_written(const Json& file, const Change& change);
    void read_records(const Json& file);

    std::shared_ptr<const battle::BattleData> data_;
    std::map<std::string, base::JsonBox> records_; // as in the file
    std::vector<Change> changes_;
    /// A battle may still be showing an effect as it was.
    std::vector<std::shared_ptr<const battle::EffectDetails>> former_;
};

} // namespace workshop
