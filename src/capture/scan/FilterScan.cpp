/*
 * Adds a scan button to a filter and, after a scan, narrows the filter to the ID of the label.
 */
#include "capture/scan/FilterScan.h"

#include "capture/labels/QRData.h"
#include "capture/scan/VYScanner.h"
#include "core/tools/Debug2.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

static void choose(const FilterButton::Arguments &filter, const QString &text)
{
    const TessaroUI::Utility::QRData label = TessaroUI::Utility::ProcQR(text);
    Debug2::Log("ID:" + QString::number(label.ID));
    // Returns before anything is touched, so an unsuitable label leaves the panel and the filter
    // as they were.
    if (!TessaroUI::Utility::CheckQRSysCorrect(label))
        return;
    UISearchPanel::Close();
    // Removes the earlier criteria, which could otherwise exclude the scanned record.
    filter.Filter->Clear();
    filter.Filter->Search(QString::number(label.ID));
    FilterButton::Refresh(filter.Key, *filter.Filter);
    filter.OnChanged();
}

QList<UIStatusBarItem *> FilterScan::Buttons(const FilterButton::Arguments &filter)
{
    // Captures a copy for the later scan, but its Filter still points to the caller's object,
    // which must live until then.
    const auto scan = [filter](auto) {
        VYScanner::Load([filter](const QString &, const QString &text) { choose(filter, text); });
    };
    return {UIStatusBarItem_Icon::Load({.Sprite = VYAB::Icon("New_Scan"), .OnClick = scan})};
}
