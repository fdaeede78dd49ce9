#pragma once

#include "capture/quickview/UIRecordSheet.h"
#include "storage/views/PhotoSlot.h"

// What the quick views of facilities, assets and consumables share: a sheet with the record's photos, the
// ways to its own page, and what it is. The caller adds its fields: ShowProperties(record, sheet->Page()).
class QuickView {
public:
    struct Way {
        QString Label; // "[[修繕]]"
        QString Value = {};
        std::function<void()> OnClick = {}; // the sheet goes first
    };
    struct Arguments {
        CanvasGroup *PreCanvas = nullptr;
        QString Title; // "[[設備名稱]]"
        Marked Name;   // GetDisplayName2
        QList<PhotoSlot> Photos = {};
        QList<Way> Ways = {};
        QList<std::pair<QString, QString>> Identity = {}; // "[[類別名稱]]" and so on, with their values
    };
    // Null while one is open.
    static UIRecordSheet *Load(const Arguments &arguments);
    static void FadeOut();

private:
    static inline Ref<UIRecordSheet> Instance;
};
