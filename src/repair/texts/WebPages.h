#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// Pages of the company's web platform, in the app's own view of the web.
namespace WebPages {

void OpenURL(QString url); // signs the user in there first

void openReport(const inter_DB_Rsc_Post &report, inter_DB_Rsc_Post::OverviewState Overview);
void openAcceptance(int id);

} // namespace WebPages
