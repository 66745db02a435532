/*
 * Keeps a scrolling column of row buttons that share one button group. The group reports which
 * index was chosen; a double click is passed on with the index the row has at that moment.
 */
#include "kit/widgets/item_list.h"

#include "kit/widgets/row.h"
#include "kit/widgets/theme.h"

namespace kit {

class ItemList::Row : public Button {
public:
    Signal<> activated;

    explicit Row(std::string text) : Button(std::move(text), theme().row) { align(BEGIN); }

protected:
    void on_input(InputEvent& event) override
    {
        // Handling the input may run listeners that free this row, so a weak reference is asked
        // before its signal is touched.
        const Weak<Row> self = *this;
        Button::on_input(event);
        if (self && event.is_press() && event.double_click)
            activated.emit();
    }
};

ItemList::ItemList() : rows_(add<Column>(2))
{
    group_.chosen.connect([this](int index) { chosen.emit(index); });
}

ItemList& ItemList::item(std::string text)
{
    Row& row = rows_.add<Row>(std::move(text));
    row.group(group_);
    row.activated.connect(this, [this, &row] { activated.emit(row.index()); });
    return *this;
}

void ItemList::clear()
{
    rows_.free_children();
}
int ItemList::count() const
{
    return rows_.child_count();
}

} // namespace kit
