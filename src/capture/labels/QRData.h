#pragma once

#include <QString>

namespace TessaroUI::Utility {

// What a printed label says: "1024,7,E" is facility 1024 of community 7.
struct QRData {
    enum SYS {
        NA,    // no label
        RSC_E, // a facility
        AST_P, // an asset
        AST_C, // a consumable
        AST_L, // a storage location
    };
    int ID = 0;
    int COM = 0;
    SYS sys = NA;
};

QRData ProcQR(const QString &QRValue);       // never fails
bool CheckQRSysCorrect(const QRData &label); // of this module and community; else a banner says why not
QString NoRightTo(const QString &place);     // what a user is told who may not enter that module or region

} // namespace TessaroUI::Utility
