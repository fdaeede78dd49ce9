#pragma once

#include "capture/quickview/UIRecordSheet.h"
#include "storage/views/PhotoSlot.h"

// Common code for the quick views of facilities, assets and consumables: a sheet with the photos, links to
// the record's page, and its type. The caller adds the fields with ShowProperties(record, sheet->Page()).
class QuickView {
public:
    struct Way {
        QString Label; // "[[修繕]]"
        QString Value = {};
        std::function<void()> OnClick = {}; // called when the sheet begins to close
    };
    struct Arguments {
        CanvasGroup *PreCanvas = nullptr;
        QString Title; // "[[設備名稱]]"
        Marked Name;   // GetDisplayName2
        QList<PhotoSlot> Photos = {};
        QList<Way> Ways = {};
        QList<std::pair<QString, QString>> Identity = {}; // labels such as "[[類別名稱]]", and their values
    };
    // Null if one is already open.
    static UIRecordSheet *Load(const Arguments &arguments);
    static void FadeOut();

private:
    static inline Ref<UIRecordSheet> Instance;
};
