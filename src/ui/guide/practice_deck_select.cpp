/*
 * Lists the practice decks for a fight against one enemy and offers to start, edit, rename or
 * delete each of them. The buttons carry only a deck's id; the methods behind them look the deck
 * up again and do nothing if it is gone. Changes go to the profile, are saved, and then refresh
 * builds the whole list anew. A new deck goes from the character picker through create_deck
 * straight into the editor, whose closing refreshes the list once more.
 */
#include "ui/guide/practice_deck_select.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "kit/widgets/text_field.h"
#include "ui/guide/practice_deck_editor.h"
#include "ui/look/hero_face.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using profile::PlayerProfile;
using profile::PracticeDeck;
using tutorial::PracticeDecks;

namespace {

constexpr float FACE = 56;

/// Asks something that a press beside it does not answer.
class Question : public Fluent<Question, Popup> {
public:
    explicit Question(const std::string& title) : Fluent("", .55f)
    {
        content().add<Label>(title, strong_style(20)).wrap(Wrap::PHRASES).min_width(480);
    }

protected:
    // Takes the event without calling the popup's own handling, so the question stays until one of
    // its controls closes it.
    void on_input(InputEvent& event) override { event.take(); }
};

} // namespace

// The enemy is only read for its name in the heading and not kept; the listener of
// sortie_requested has to know whom the deck is to fight.
PracticeDeckSelect::PracticeDeckSelect(const battle::CardDatabase& cards,
                                       profile::PlayerProfile& profile,
                                       const battle::EnemyDef& enemy)
    : Fluent("", .7f), cards_(cards), profile_(profile)
{
    panel().min_size({940, 560});
    content()
        .add<Label>(format_named(tr("戦闘演習: {enemy}  デッキを選ぶ"), {{"enemy", enemy.name}}),
                    strong_style(20, BRIGHT_GOLD))
        .wrap();
    content()
        .add<Label>(
            "演習では、キャラの基本の能力値と選んでいるアーツで戦います(お守り・遺物は無し)。勝っても負けても報酬や記録は残りません",
            body_style(14, SECOND_TEXT))
        .wrap(Wrap::PHRASES);
    list_ = &content().add<ScrollArea>().expand_y().add<Column>(6);
    Row& foot = content().add<Row>(12);
    foot.add<Button>("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({200, 48})
        .pressed.connect(this, &PracticeDeckSelect::close);
    message_ = &foot.add<Label>("", body_style(15, CURSE)).wrap(Wrap::PHRASES).expand_x();
    create_ = &foot.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, INK, 18))
                   .min_size({220, 46})
                   .name("create");
    // This text has a second use: open_character_picker shows it as the message when there is no
    // room for another deck.
    create_->tooltip(format_named(tr("デッキは{max}個まで保存できます"),
                                  {{"max", PlayerProfile::MAX_PRACTICE_DECKS}}));
    create_->pressed.connect(this, &PracticeDeckSelect::open_character_picker);
    // Needs list_ and create_, so it runs after both are set.
    refresh();
}

void PracticeDeckSelect::refresh()
{
    create_
        ->text(format_named(tr("+ 新規作成({count}/{max})"),
                            {{"count", int(profile_.practice_decks.size())},
                             {"max", PlayerProfile::MAX_PRACTICE_DECKS}}))
        .enabled(!PracticeDecks::is_full(profile_));
    // Rows are not updated one by one: all go, and each deck gets a new one with its present name,
    // count and block reason.
    list_->free_children();
    if (profile_.practice_decks.empty())
        list_
            ->add<Label>(
                "まだデッキがありません。「新規作成」で、持っているカードからデッキを組みましょう",
                body_style(16, FAINT_TEXT))
            .wrap(Wrap::PHRASES);
    for (const PracticeDeck& deck : profile_.practice_decks)
        add_deck(deck);
}

// The reference is good only while the row is being built. The handlers below copy the id, because
// deleting or creating decks can move or destroy the deck itself.
void PracticeDeckSelect::add_deck(const PracticeDeck& deck)
{
    const battle::Character* hero = cards_.characters().find(deck.character);
    const std::string reason = PracticeDecks::sortie_block_reason(profile_, cards_, deck);
    Row& row = list_->add<Panel>(EmberUi::inset_panel(10)).add<Row>(12);
    row.add<HeroFace>(deck.character).min_size({FACE, FACE}).shrink_y();
    Column& texts = row.add<Column>(2).expand_x().shrink_y();
    texts.add<Label>("", strong_style(19)).as_typed(deck.name).ellipsis();
    // A character that the card database does not know is shown by its id.
    texts.add<Label>("", body_style(14, SECOND_TEXT))
        .as_typed(format_named(tr("{character} / {count}枚"),
                               {{"character", hero ? hero->name : deck.character},
                                {"count", int(deck.cards.size())}}));
    if (!reason.empty())
        texts.add<Label>("", body_style(14, CURSE)).as_typed(reason).wrap(Wrap::PHRASES);

    const auto add_action = [&](const char* caption, const char* name,
                                void (PracticeDeckSelect::*action)(const std::string&)) -> Button& {
        Button& button = row.add<Button>(caption, EmberUi::button(ButtonSize::SMALL, 16));
        // The inner parentheses make a std::string first, as two plain character pointers cannot
        // be added. A deck with the id 7 gets sortie_7, edit_7 and so on.
        button.min_size({110, 44}).shrink_to(11).shrink_y().name(name + ("_" + deck.id));
        button.pressed.connect(this, [this, action, id = deck.id] { (this->*action)(id); });
        return button;
    };
    // The reason that disables this button is also its tooltip, and it stands in the row as text.
    add_action("出撃", "sortie", &PracticeDeckSelect::sortie)
        .enabled(reason.empty())
        .tooltip(reason)
        .relook([](ButtonLook& look) { look.normal.text = look.hover.text = BRIGHT_GOLD; });
    add_action("編集", "edit", &PracticeDeckSelect::open_editor);
    add_action("名前変更", "rename", &PracticeDeckSelect::open_rename);
    add_action("削除", "delete", &PracticeDeckSelect::open_delete);
}

void PracticeDeckSelect::sortie(const std::string& deck_id)
{
    const PracticeDeck* deck = PracticeDecks::find(profile_, deck_id);
    if (!deck)
        return;
    // Checked again, since the button's state dates from the last refresh and this method can be
    // called without the button. With a reason nothing is emitted, and the reason appears at the
    // foot.
    const std::string reason = PracticeDecks::sortie_block_reason(profile_, cards_, *deck);
    if (reason.empty())
        sortie_requested.emit(*deck);
    else
        message_->as_typed(reason);
}

// ---- Making, naming, throwing away

void PracticeDeckSelect::open_character_picker()
{
    // The create button is disabled when the profile is full, but this method is public and so
    // checks for itself.
    if (PracticeDecks::is_full(profile_)) {
        message_->as_typed(create_->tooltip());
        return;
    }
    Question& question = add<Question>("どのキャラのデッキを作りますか?");
    Flow& row = question.content().add<Flow>(Vec2{12, 12});
    // Room for four tiles of 130 with three gaps of 12, which is 520 + 36 = 556.
    row.min_width(4 * 130 + 3 * 12);
    for (const battle::Character* hero : cards_.characters().all()) {
        if (!hero->selectable)
            continue;
        Button& button =
            row.add<Button>("", EmberUi::tile(EmberUi::inset_panel(6), EmberUi::plain_panel(6)));
        button.min_size({130, 150}).name(hero->id);
        Column& column = button.add<Column>(4);
        // The column covers the button, so it must let the pointer through for the button to be
        // pressed.
        column.pointer(Pointer::IGNORE);
        column.add<HeroFace>(hero->id).expand_y();
        column.add<Label>("", strong_style(16))
            .as_typed(hero->name.empty() ? hero->id : hero->name)
            .shrink_to(10)
            .align(CENTER);
        // The picker is closed first, as create_deck opens the editor on this same popup.
        button.pressed.connect(this, [this, &question, id = hero->id] {
            question.close();
            create_deck(id);
        });
    }
    question.add_button("やめる").pressed.connect(&question, &Popup::close);
}

// The deck is saved while still empty. If the player puts no card in, the editor removes it on
// closing, and the refresh tied to that takes its row away.
void PracticeDeckSelect::create_deck(const std::string& character_id)
{
    const PracticeDeck* deck = PracticeDecks::create(profile_, cards_, character_id);
    if (!deck)
        return;
    // Copied so that the steps after it do not depend on a pointer into the profile.
    const std::string id = deck->id;
    profile_.save();
    refresh();
    open_editor(id);
}

void PracticeDeckSelect::open_editor(const std::string& deck_id)
{
    // The editor's constructor dereferences the deck, so an unknown id has to stop here.
    if (!PracticeDecks::find(profile_, deck_id))
        return;
    // A message from an earlier attempt may no longer hold after editing.
    message_->text("");
    add<PracticeDeckEditor>(cards_, profile_, deck_id)
        .closed.connect(this, &PracticeDeckSelect::refresh);
}

void PracticeDeckSelect::open_rename(const std::string& deck_id)
{
    const PracticeDeck* deck = PracticeDecks::find(profile_, deck_id);
    if (!deck)
        return;
    Question& question = add<Question>("デッキの名前");
    TextField& name = question.content().add<TextField>();
    name.text(deck->name).limit(PracticeDecks::NAME_LENGTH).min_size({420, 40});
    // Shared by the Enter key and the button. A name that rename refuses is not saved, yet the
    // question closes all the same and the deck keeps its old name. Question and field are held by
    // reference, as they live on after this method returns.
    const auto rename = [this, &question, &name, deck_id] {
        if (PracticeDecks::rename(profile_, deck_id, name.text()))
            profile_.save();
        question.close();
        refresh();
    };
    name.entered.connect(this, rename);
    question.add_button("やめる").pressed.connect(&question, &Popup::close);
    question.add_button("決定").pressed.connect(this, rename);
    // Puts the focus into the field through a timer of zero instead of during this call. With the
    // old name selected, typing replaces it.
    question.after(0, [&name] {
        name.take_focus();
        name.select_all();
    });
}

void PracticeDeckSelect::open_delete(const std::string& deck_id)
{
    const PracticeDeck* deck = PracticeDecks::find(profile_, deck_id);
    if (!deck)
        return;
    Question& question = add<Question>(
        format_named(tr("「{name}」を削除しますか?(元に戻せません)"), {{"name", deck->name}}));
    question.add_button("やめる").pressed.connect(&question, &Popup::close);
    // Only the id is kept for the answer, not the deck pointer found above. Until this button is
    // pressed the profile stays as it is.
    question.add_button("削除する", EmberUi::danger())
        .pressed.connect(this, [this, &question, deck_id] {
            PracticeDecks::remove(profile_, deck_id);
            profile_.save();
            question.close();
            refresh();
        });
}

} // namespace ui
