#include "kit/machine/change_map.h"

#include <algorithm>
#include <climits>

namespace kit {

void ChangeMap::add(const Fields& fields, uint64_t drawing)
{
    for (int y = fields.top; y <= fields.bottom; y++)
        for (int x = fields.left; x <= fields.right; x++) {
            uint64_t& field = now_[size_t(y * Fields::COUNT + x)];
            field = (field ^ drawing) * 0x9e3779b97f4a7c15 + 1; // the order counts
        }
}

namespace {

int area(const Fields& f)
{
    return (f.right - f.left + 1) * (f.bottom - f.top + 1);
}

Fields united(const Fields& a, const Fields& b)
{
    return {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right),
            std::max(a.bottom, b.bottom)};
}

/// Joins the two whose common rectangle adds least, while that is next to nothing or there are too
/// many.
void join(std::vector<Fields>& parts)
{
    constexpr size_t MOST_PARTS = 6;
    constexpr int NOTHING = 4;
    while (parts.size() > 1) {
        size_t first = 0, second = 1;
        int least = INT_MAX;
        for (size_t i = 0; i < parts.size(); i++)
            for (size_t k = i + 1; k < parts.size(); k++)
                if (const int added =
                        area(united(parts[i], parts[k])) - area(parts[i]) - area(parts[k]);
                    added < least) {
                    least = added;
                    first = i;
                    second = k;
                }
        if (least > NOTHING && parts.size() <= MOST_PARTS)
            return;
        parts[first] = united(parts[first], parts[second]);
        parts.erase(parts.begin() + long(second));
    }
}

} // namespace

std::vector<Fields> ChangeMap::changes()
{
    // What glows between the rows and what breathes beside them are drawn apart: the board between
    // them stays as it is.
    std::vector<Fields> parts;
    for (int y = 0; y < Fields::COUNT; y++) {
        for (int x = 0; x < Fields::COUNT; x++) {
            const size_t i = size_t(y * Fields::COUNT + x);
            if (known_ && now_[i] == last_[i])
                continue;
            if (!parts.empty() && parts.back().top == y && parts.back().right == x - 1)
                parts.back().right = x;
            else
                parts.push_back({x, y, x, y});
        }
        // Rows of one shape grow into one part at once.
        for (size_t i = parts.size(); i-- > 0 && parts[i].top == y;)
            for (size_t above = 0; above < i; above++)
                if (parts[above].bottom == y - 1 && parts[above].left == parts[i].left &&
                    parts[above].right == parts[i].right) {
                    parts[above].bottom = y;
                    parts.erase(parts.begin() + long(i));
                    break;
                }
        if (parts.size() > 24)
            join(parts);
    }
    join(parts);
    last_ = now_;
    now_.fill(0);
    known_ = true;
    return parts;
}

} // namespace kit
