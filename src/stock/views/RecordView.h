#pragma once

#include "shell/pages/PageBase.h"
#include "ui/search/ShowProperties.h"
#include "ui/widgets/display/UIInfo.h"

// A view above the shown page that tells all of one record, below the head of the thing that it is about.
class RecordView {
public:
    // Gives the page, for rows that follow those of the record.
    template<class Record>
    static TessaroUI::UIPage *open(const QString &Title, const UIInfo::Arguments &head, const Record &record,
                                   std::function<void()> OnBack = {})
    {
        auto *page = open(Title, head, std::move(OnBack));
        TessaroUI::Utility::ShowProperties_v2(&record, page);
        return page;
    }

    // The same without the rows of a record.
    static TessaroUI::UIPage *open(const QString &Title, const UIInfo::Arguments &head,
                                   std::function<void()> OnBack = {});
};
