/*
 * Marks a report as under inquiry and derives its two quotation links from the company address,
 * which has to end in a slash, and from threadid, which has to be set before.
 */
#include "practice/sync/Inquiry.h"

#include "practice/Company.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/Rsc_Post_Extra.h"

void startInquiry(const Company &company, DB_Rsc_Post &report, Rsc_Post_Extra &extra)
{
    report.Set_INQUIRY(true);
    extra.inquiry.index = QString::fromStdString(company.address) + "quotation/" + report.threadid;
    extra.inquiry.summary = extra.inquiry.index + "/summary";
}
