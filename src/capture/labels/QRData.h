#pragma once

#include <QString>

namespace TessaroUI::Utility {

// The content of a printed label: "1024,7,E" is facility 1024 in community 7.
struct QRData {
    enum SYS {
        NA,    // invalid
        RSC_E, // a facility
        AST_P, // an asset
        AST_C, // a consumable
        AST_L, // a storage location
    };
    int ID = 0;
    int COM = 0;
    SYS sys = NA;
};

bool IsLabel(const QString &QRValue);
QRData ProcQR(const QString &QRValue);       // returns NA for an invalid text
bool CheckQRSysCorrect(const QRData &label); // true if the label belongs to the current module and community;
                                             // otherwise shows the reason
QString NoRightTo(const QString &place);     // the message for a user without the right to a module or region

} // namespace TessaroUI::Utility
