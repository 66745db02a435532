#pragma once

#include "profile/run_closing.h"
#include "ui/records/run_result_view.h"
#include "ui/records/run_summary_view.h"

namespace ui {

// What the screens after a run show of it.

RunSummaryView::Options summary_of(std::shared_ptr<const profile::ProfileData> data,
                                   const profile::PlayerProfile& profile,
                                   const profile::RunClosing& closing);
RunResultView::Options result_of(std::shared_ptr<const profile::ProfileData> data,
                                 const profile::PlayerProfile& profile,
                                 const profile::RunClosing& closing);

/// Those that the player has yet to choose from.
std::vector<CardRewardView::Offer> left_offers(const profile::ProfileData& data,
                                               const profile::PlayerProfile& profile);
CardRewardView::Holdings holdings_of(const profile::PlayerProfile& profile);

} // namespace ui
