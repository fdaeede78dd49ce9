#pragma once

#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"

// A new repair report of the community 27, as the form saves it.
inline DB_Rsc_Post_NewPost newReport(const QString &title, const QStringList &photos = {})
{
    DB_Rsc_Post_NewPost report;
    report.comid = "27";
    report.company_id = "0";
    report.p_company_id = "3";
    report.f_type = "2";
    report.p_type = "1";
    report.f_title = title;
    if (!photos.isEmpty())
        report.pics = JsonColumn::text(photos);
    return report;
}
