#pragma once

#include "repair/texts/WebPages.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// Quotations, documents to approve, and vendors of a report.
class Offers {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    // Rows that show the number of entries and open them. `fetch` downloads the changes after a web page was
    // closed.
    static UITextTextIcon *inquiryRow(const Report &R, const WebPages::Fetch &fetch);
    static UITextTextIcon *signRow(const Report &R, const WebPages::Fetch &fetch);

    static void openVendors(const inter_DB_Rsc_Post &R);
};
