#pragma once

#include "repair/texts/WebPages.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// Rows and views for the quotations, the documents to approve, and the vendors of a report.
class Offers {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    // These rows show the number of quotations or documents. A tap opens their list. `fetch` downloads the
    // changes after the user has closed the web page of an entry.
    static UITextTextIcon *inquiryRow(const Report &R, const WebPages::Fetch &fetch);
    static UITextTextIcon *signRow(const Report &R, const WebPages::Fetch &fetch);

    static void openVendors(const inter_DB_Rsc_Post &R);
};
