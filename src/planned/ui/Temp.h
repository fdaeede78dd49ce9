#pragma once

#include "core/texts/Words.h"

#include <QList>

// Sample data of building inspections.
struct Temp {
    enum CHA_YAN_XIANG_MU { // the numbers of these words
        柱牆鋼筋查驗 = int(Words::柱牆鋼筋查驗),
        柱鋼筋履歷 = int(Words::柱鋼筋履歷),
        牆鋼筋履歷 = int(Words::牆鋼筋履歷),
        梁版鋼筋查驗 = int(Words::梁版鋼筋查驗),
        梁鋼筋履歷 = int(Words::梁鋼筋履歷),
        版鋼筋履歷 = int(Words::版鋼筋履歷),
    };
    struct Data_ChaYanXiangMu {
        struct Content {
            Words Type;
            QList<Words> L_Data;
        };
        CHA_YAN_XIANG_MU XiangMu;
        Words ui_Headtext;
        QList<Content> L_Content;
    };

    static const QList<Words> L_GongChengXiangMu; // trades
    static const QList<Data_ChaYanXiangMu> L_ChaYanXiangMu;
};
