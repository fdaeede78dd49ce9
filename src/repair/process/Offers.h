#pragma once

#include "repair/texts/WebPages.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// What others say about a report: prices, documents to sign off, and the vendors who do the work.
class Offers {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    // Rows that tell how many there are and open them. What is shown there can be fetched again. `fetch`
    // brings what was done on a page that one of them opens.
    static UITextTextIcon *inquiryRow(const Report &R, const WebPages::Fetch &fetch);
    static UITextTextIcon *signRow(const Report &R, const WebPages::Fetch &fetch);

    static void openVendors(const inter_DB_Rsc_Post &R);
};
