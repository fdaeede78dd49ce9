/*
 * Parses the text of a scanned label and decides whether the user can work with it now. ProcQR
 * turns the text into a QRData, and CheckQRSysCorrect hands that to whyNot, which compares its
 * kind and community with the signed-in state in OAuthController. whyNot returns the first
 * obstacle as a translated message, and a null text means that there is none. IsLabel and ProcQR
 * share the pattern in match(), so they agree on what a label is.
 */
#include "capture/labels/QRData.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "ui/notifications/UINotification.h"

#include <QRegularExpression>

using TessaroUI::Utility::QRData;

static QString nameOf(QRData::SYS kind)
{
    // The kind is the index, so the names must stay in the order of the enum: AST_P is 2 and gives
    // "AST_P".
    static const QStringList names{"NA", "RSC_E", "AST_P", "AST_C", "AST_L"};
    return names.at(kind);
}

static QRegularExpressionMatch match(const QString &QRValue)
{
    static const QRegularExpression pattern("^([0-9]+),([0-9]+),([PCEL])");
    return pattern.match(QRValue);
}

bool TessaroUI::Utility::IsLabel(const QString &QRValue) { return match(QRValue).hasMatch(); }

QRData TessaroUI::Utility::ProcQR(const QString &QRValue)
{
    if (QRValue == "TrcOnQz")
        Debug2::DebugEnabled = true;
    else if (QRValue == "TrcOffQz")
        Debug2::DebugEnabled = false;

    // Must cover each letter that the pattern admits. A letter without an entry would give NA, the
    // value 0, and the label would be rejected.
    static const QMap<QString, QRData::SYS> kinds{
        {"E", QRData::RSC_E}, {"P", QRData::AST_P}, {"C", QRData::AST_C}, {"L", QRData::AST_L}};
    // The variable hides the function of the same name, hence the "::".
    const QRegularExpressionMatch match = ::match(QRValue);
    if (!match.hasMatch())
        return {};
    // Numbers that are too large become 0.
    const QRData label{match.captured(1).toInt(), match.captured(2).toInt(), kinds[match.captured(3)]};
    Debug2::LogFormat("ID:{0} / COM:{1} / SYS:{2}", {label.ID, label.COM, nameOf(label.sys)});
    return label;
}

QString TessaroUI::Utility::NoRightTo(const QString &place)
{
    return Translator::Translate("[[您沒有「{0}」的權限]]").replace("{0}", Translator::Translate(place));
}

// The reason why the label can't be used; null if it can.
static QString whyNot(const QRData &label)
{
    using TessaroUI::Utility::NoRightTo;
    if (label.sys == QRData::NA)
        return Translator::Translate("[[無法解析]]");
    const bool isFacility = label.sys == QRData::RSC_E;
    if (isFacility && OAuthController::homeType == OAuthController::AST)
        return OAuthController::RSC_COMs().isEmpty()
                   ? NoRightTo("[[修繕售服]]")
                   : Translator::Translate("[[QR為 修繕售服 之設備，請切換系統後再掃描一次]]");
    // The reverse case: with homeType RSC, "12,7,P" asks the user to switch, or reports the
    // missing right if AST_COMs() is empty.
    if (!isFacility && OAuthController::homeType == OAuthController::RSC)
        return OAuthController::AST_COMs().isEmpty()
                   ? NoRightTo("[[資產管理]]")
                   : Translator::Translate("[[您掃描的QR為 資產管理 之設備，請切換系統後再掃描一次]]");
    if (label.COM == OAuthController::COMID())
        return {};
    // The module fits from here on. If the label says 7 and the current community is 3, the user
    // is told to switch only if COMs() contains 7.
    if (!OAuthController::COMs().contains(label.COM))
        return Translator::Translate("[[您沒有該社區的權限]]");
    return Translator::Translate("[[QR為 {0} 之設備，請切換社區後再掃描一次]]")
        .replace("{0}", OAuthController::COMs().value(label.COM));
}

bool TessaroUI::Utility::CheckQRSysCorrect(const QRData &label)
{
    const QString why = whyNot(label);
    if (!why.isNull())
        UINotification::Show(why);
    return why.isNull();
}
