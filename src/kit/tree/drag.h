#pragma once

#include "kit/drawing/geometry.h"

#include <any>
#include <memory>

namespace kit {

class Control;

/// What is being dragged: any value, told apart by its type.
///
///     return kit::DragData(HandCard{index_}).preview(std::make_unique<TargetArrow>(*this));
///     …
///     if (const HandCard* card = data.get_if<HandCard>()) …
class DragData {
public:
    /// Nothing: the drag is refused.
    DragData();
    template <class T> explicit DragData(T payload) : DragData() { payload_ = std::move(payload); }
    DragData(DragData&&) noexcept;
    DragData& operator=(DragData&&) noexcept;
    ~DragData();

    /// Follows the pointer with its upper left corner, above everything, until the drag is over.
    DragData&& preview(std::unique_ptr<Control> control) &&;

    explicit operator bool() const { return payload_.has_value(); }
    template <class T> const T* get_if() const { return std::any_cast<T>(&payload_); }
    template <class T> bool is() const { return get_if<T>() != nullptr; }
    template <class T> const T& get() const { return *get_if<T>(); }

    /// The pointer, in the control that is asked or gets the drop.
    Vec2 point{};

private:
    friend class DragAndDrop;

    std::any payload_;
    std::unique_ptr<Control> preview_;
};

enum class DragEnd { DROPPED, MISSED, CANCELLED };

} // namespace kit
