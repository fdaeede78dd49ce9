#pragma once

#include "platform/data/Record.h"
#include "platform/rect/TextAnchor.h"
#include "ui/widgets/pages/TessaroUIPage.h"

namespace TessaroUI::Utility {

// Adds a record to a page as rows of label and value. The class defines which fields are listed, their order
// and format: see DB_TableBase::DisplayName. With ShowAllProperties, fields without a display name follow
// under their names in the class.
void ShowProperties_v2(const RecordType &type, const void *OBJ, UIPage *Page, bool ShowAllProperties = false,
                       TextAnchor AlignmentRight = TextAnchor::MiddleLeft);
template<class Record>
void ShowProperties_v2(const Record *OBJ, UIPage *Page, bool ShowAllProperties = false,
                       TextAnchor AlignmentRight = TextAnchor::MiddleLeft)
{
    using Listed = typename Record::Self;
    ShowProperties_v2(recordType<Listed>(), static_cast<const Listed *>(OBJ), Page, ShowAllProperties,
                      AlignmentRight);
}

// For the quick view of a facility, in which some fields depend on others.
void ShowProperties(const RecordType &type, const void *OBJ, UIPage *Page, bool ShowAllProperties = false,
                    TextAnchor AlignmentRight = TextAnchor::MiddleLeft);
template<class Record>
void ShowProperties(const Record *OBJ, UIPage *Page, bool ShowAllProperties = false,
                    TextAnchor AlignmentRight = TextAnchor::MiddleLeft)
{
    using Listed = typename Record::Self;
    ShowProperties(recordType<Listed>(), static_cast<const Listed *>(OBJ), Page, ShowAllProperties,
                   AlignmentRight);
}

} // namespace TessaroUI::Utility
