#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// Opens pages of the company's web platform in the app. The user is signed in automatically.
namespace WebPages {

using Then = std::function<void()>;
// `isPending` is true if the server may still be working on what the user has sent with the page.
using Closed = std::function<void(bool isPending)>;
// Downloads the changes that the user has made on a web page, and then calls `OnFetched`.
using Fetch = std::function<void(bool isPending, const Then &OnFetched)>;

void OpenURL(QString url, const Closed &OnClosed);
void openReport(const inter_DB_Rsc_Post &report, inter_DB_Rsc_Post::OverviewState Overview,
                const Closed &OnClosed);
void openAcceptance(int id, const Closed &OnClosed);

} // namespace WebPages
