/*
 * Lays out groups of equally sized things in a scroll area and keeps controls only for the rows in
 * sight. LongList passes its calls on to Field, which holds the groups and the controls made so
 * far. Scrolling, resizing and changes to the groups report content_changed(); place_children()
 * then compares what is in sight with what exists, and frees, moves or makes controls accordingly.
 */
#include "ui/look/long_list.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace ui {

using namespace kit;

class LongList::Field : public Control {
public:
    Field(LongList& list, Vec2 gap) : list_(list), gap_(gap) {}

    void add_group(int count, Vec2 size, bool shares_width, Make make)
    {
        groups_.push_back({count, size, shares_width, std::move(make)});
        content_changed();
    }
    void clear()
    {
        // The groups go first, so that the layout after refresh() finds nothing to make.
        groups_.clear();
        refresh();
    }
    void refresh()
    {
        free_children();
        // These pointers lead to the children just freed and must go with them, or
        // place_children() would move dead controls.
        made_.clear();
        content_changed();
    }

protected:
    Vec2 content_size() const override
    {
        float height = 0;
        for (const Group& group : groups_)
            height += group_height(group) + gap_.y;
        // The loop adds a gap after the last group as well; it is taken off here, and without
        // groups the height stays 0.
        return {0, std::max(height - gap_.y, 0.f)};
    }
    void on_resized() override { content_changed(); }

    void place_children() override
    {
        const float top = list_.offset().y, bottom = top + list_.size().y;
        std::map<Place, Control*> seen;
        float y = 0;
        // Without a width nothing counts as in sight, so nothing is made.
        for (int at = 0; at < int(groups_.size()) && size().x > 0; ++at) {
            const Group& group = groups_[size_t(at)];
            const int columns = columns_of(group);
            const float step = group.size.y + gap_.y;
            // With things 100 high, a gap of 10 and a view from 250 to 650, rows 2 to 5 are in
            // sight; in three columns those are things 6 to 17. For a group wholly above or below
            // the view, first is not less than last and the loop does nothing.
            const int first = std::max(int(std::floor((top - y) / step)), 0) * columns;
            const int last = std::min(int(std::ceil((bottom - y) / step)) * columns, group.count);
            for (int i = first; i < last; ++i)
                seen[{at, i}] = nullptr;
            y += group_height(group) + gap_.y;
        }
        // What is still in sight hands its control over to the new map, the rest is freed. A null
        // left in the map marks a place to be filled.
        for (const auto& [place, control] : made_)
            if (const auto found = seen.find(place); found != seen.end())
                found->second = control;
            else
                control->free();
        made_ = std::move(seen);
        for (auto& [place, control] : made_) {
            if (!control) {
                control = &add<Control>();
                // The place gets its size before make() fills it. make() must not clear or refresh
                // the list, as made_ is being walked here.
                set_rect(*control, rect_of(place));
                groups_[size_t(place.first)].make(*control, place.second);
            } else {
                set_rect(*control, rect_of(place));
            }
        }
    }

private:
    struct Group {
        int count = 0;
        Vec2 size{};
        bool shares_width = false;
        Make make;
    };
    using Place = std::pair<int, int>; // a group, and one of its things

    int columns_of(const Group& group) const
    {
        const float width = std::max(group.size.x, 1.f);
        // n columns need only n - 1 gaps, hence the extra gap: 430 wide with things of 100 and a
        // gap of 10 gives 440 / 110 = 4.
        return group.size.x <= 0 ? 1 : std::max(int((size().x + gap_.x) / (width + gap_.x)), 1);
    }
    float group_height(const Group& group) const
    {
        const int columns = columns_of(group);
        // Rounds up: 10 things in 4 columns take 3 rows.
        const int rows = (group.count + columns - 1) / columns;
        return std::max(float(rows) * (group.size.y + gap_.y) - gap_.y, 0.f);
    }
    Rect rect_of(Place place) const
    {
        float y = 0;
        for (int at = 0; at < place.first; ++at)
            y += group_height(groups_[size_t(at)]) + gap_.y;
        const Group& group = groups_[size_t(place.first)];
        const int columns = columns_of(group);
        // At 430 wide, a least width of 120 and a gap of 10 give 3 columns of 136. They take 428
        // together, and left centres them with 1 to spare.
        const float width =
            group.shares_width
                ? std::floor((size().x - gap_.x * float(columns - 1)) / float(columns))
                : group.size.x;
        const float all = float(columns) * (width + gap_.x) - gap_.x;
        const float left = std::max(std::floor((size().x - all) / 2), 0.f);
        return {left + float(place.second % columns) * (width + gap_.x),
                y + float(place.second / columns) * (group.size.y + gap_.y), width, group.size.y};
    }

    LongList& list_;
    Vec2 gap_;
    std::vector<Group> groups_;
    std::map<Place, Control*> made_;
};

LongList::LongList(Vec2 gap) : field_(add<Field>(*this, gap))
{
    const auto others_in_sight = [this] { field_.content_changed(); };
    scrolled.connect(&field_, others_in_sight);
    resized.connect(&field_, others_in_sight);
}

void LongList::add_items(int count, Vec2 size, Make make)
{
    field_.add_group(count, size, false, std::move(make));
}

void LongList::add_columns(int count, Vec2 least, Make make)
{
    field_.add_group(count, least, true, std::move(make));
}

void LongList::clear()
{
    field_.clear();
    // refresh() leaves the scroll offset alone; only a cleared list goes back to its beginning.
    to_top();
}

void LongList::refresh()
{
    field_.refresh();
}

} // namespace ui
