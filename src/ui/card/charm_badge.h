#pragma once

#include "charm/charm.h"
#include "kit/widgets/label.h"
#include "ui/look/palette.h"

namespace ui {

/// The effects of a charm as marked text: skills and demerits in their colours, those that do
/// nothing for the class greyed.
std::string charm_markup(const charm::Charm& charm, const charm::CharmDefs& defs,
                         int class_id = charm::Charm::ANY_CLASS, std::string_view separator = "\n");

/// What the name of its grade means; empty where it has none.
std::string grade_hint(const charm::Charm& charm, const charm::CharmDefs& defs);

/// Tells good charms apart: a stamp with the grade's name just after the charm's name, and a light
/// that runs over it now and then. Ordinary charms get nothing.
class CharmBadge {
public:
    static constexpr kit::Color RED{.93f, .22f, .2f}, GOLD{1, .82f, .25f};

    static const kit::Color& color(charm::Grade grade)
    {
        return grade == charm::Grade::HIGH ? GOLD : grade == charm::Grade::MID ? RED : SECOND_TEXT;
    }
    /// The label shows the charm's name.
    static void decorate(kit::Label& label, const charm::Charm& charm, const charm::CharmDefs& defs)
    {
        decorate(label, charm.grade(defs), charm.grade_text(defs));
    }
    /// `lift` is the share of the stamp that rises above the label.
    static void decorate(kit::Label& label, charm::Grade grade, const std::string& grade_name,
                         float lift = .45f);
    /// Only the stamp, over the top of a picture that wide.
    static void stamp(kit::Control& picture, float width, charm::Grade grade,
                      const std::string& grade_name);
    /// Only the light, on the letters of the charm's name.
    static void shine(kit::Label& label, charm::Grade grade);
};

} // namespace ui
