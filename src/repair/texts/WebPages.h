#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// Opens pages of the company's web platform in the app. The user is signed in automatically.
namespace WebPages {

using Then = std::function<void()>;
// Downloads the changes that the user has made on a web page, and then calls `OnFetched`.
using Fetch = std::function<void(const Then &OnFetched)>;

void OpenURL(QString url, const Then &OnClosed);
void openReport(const inter_DB_Rsc_Post &report, inter_DB_Rsc_Post::OverviewState Overview,
                const Then &OnClosed);
void openAcceptance(int id, const Then &OnClosed);

} // namespace WebPages
