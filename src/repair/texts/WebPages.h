#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// Opens pages of the company's web platform in the app. The user is signed in automatically.
namespace WebPages {

using Then = std::function<void()>;
using Fetch = std::function<void(const Then &OnFetched)>; // downloads the changes after a page was closed

void OpenURL(QString url, const Then &OnClosed);
void openReport(const inter_DB_Rsc_Post &report, inter_DB_Rsc_Post::OverviewState Overview,
                const Then &OnClosed);
void openAcceptance(int id, const Then &OnClosed);

} // namespace WebPages
