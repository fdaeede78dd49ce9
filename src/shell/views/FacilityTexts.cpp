/*
 * Turns facility records into the texts, tags and row data that lists and views display. Names of
 * classes and systems come from db_inter, labels go through Translator, and numbers come from
 * GetDisplayName2 together with the marks for a QR code and for retirement. The button for the
 * quick view is built by showing, which row, line and value share. If it returns null, line and
 * value leave out the icon as well.
 */
#include "shell/views/FacilityTexts.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/PageBase.h"
#include "shell/views/RecordViews.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/rows/UITextTextXL.h"

// Both keys are looked up by the same function. The slash is added whatever the lookups return.
QString FacilityTexts::category(const QString &_class, const QString &sysname)
{
    return db_inter::Find_Eq_Category_Name(_class) + '/' + db_inter::Find_Eq_Category_Name(sysname);
}

// Counts below 1, negative ones too, give the bare state in grey and ignore the colour. With 3 and
// "[[正常]]" the tag is the translated state, the translated colon and "3", so the separator can
// differ by language.
QuickViews::value_type FacilityTexts::count(const QString &state, int count, const QColor &color)
{
    const QString text = Translator::Translate(state);
    if (count < 1)
        return {text, PageBase::MyColor_Gray};
    return {text + Translator::Translate("[[:]]") + QString::number(count), color};
}

QuickViews::value_type FacilityTexts::normal(int count)
{
    // The namespace has to be written out, because the parameter named count hides the function.
    return FacilityTexts::count("[[正常]]", count, PageBase::MyColor_Green);
}
QuickViews::value_type FacilityTexts::abnormal(int count)
{
    return FacilityTexts::count("[[異常]]", count, PageBase::MyColor_Red);
}

UIInfo::Arguments FacilityTexts::head(const DB_Facility &facility)
{
    // The third argument decides whether the name is part of the text. It is false here, since the
    // head shows the name in a field of its own.
    const DisplayName2 number = facility.GetDisplayName2(true, true, false);
    return head(facility, "[[設備編號]]", {number.hasQr, number.isRetired, number.text});
}

// L1 and L3 are labels with their values in L2 and L4, and the right side is laid out the same
// way. Label is translated here, so callers pass the key, while Value is shown as it is.
UIInfo::Arguments FacilityTexts::head(const DB_Facility &facility, const QString &Label, const Marked &Value)
{
    return {.TextL1 = Translator::Translate("[[設備名稱]]"),
            .TextL2 = facility.name,
            .TextL3 = Translator::Translate("[[類別名稱]]"),
            .TextL4 = db_inter::Find_Eq_Category_Name(facility._class),
            .TextR1 = Translator::Translate(Label),
            .TextR2 = Value,
            .TextR3 = Translator::Translate("[[系統名稱]]"),
            .TextR4 = db_inter::Find_Eq_Category_Name(facility.sysname)};
}

// Opens the quick view; null if none is registered.
static std::function<void()> showing(const FacilityTexts::Facility &facility)
{
    // Checked when the row is built, not at the tap, so a room must register its view before the
    // rows are created or their buttons stay hidden.
    if (!RecordViews::Facility)
        return {};
    // The lambda holds its own shared pointer, which keeps the record alive as long as the row can
    // be tapped.
    return [facility] {
        Debug2::Log("設備詳細");
        RecordViews::Facility(PageBase::Canvas(), facility, true);
    };
}

std::shared_ptr<UISelector2::Metadata> FacilityTexts::row(const Facility &facility, bool showsName)
{
    const auto row = std::make_shared<UISelector2::Metadata>();
    const DisplayName2 name = facility->Facility->GetDisplayName2(true, true, showsName);
    row->Key = QString::number(facility->Facility->seq);
    row->Text0 = {name.hasQr, name.isRetired, name.text};
    row->Text1 = facility->Facility->GetPosition();
    row->OnClick_DetailBTN = showing(facility);
    return row;
}

UITextTextIcon::Arguments FacilityTexts::line(const Facility &facility)
{
    // The name is left out of the number, because it already stands on the left.
    const DisplayName2 number = facility->Facility->GetDisplayName2(true, true, false);
    const auto show = showing(facility);
    return {.Left = facility->Facility->name,
            .Right = {number.hasQr, number.isRetired, number.text},
            .Icon0 = show ? VYAB::Icon("New_FacilityDetail") : Sprite(),
            .OnClick_Icon0 =
                show ? std::function<void(UITextTextIcon *)>([show](auto) { show(); }) : nullptr};
}

void FacilityTexts::addName(SubPage &page, const std::shared_ptr<DB_Facility> &facility)
{
    // The quick view takes an inter_DB_Facility, so the plain record is wrapped in a new one that
    // shares it.
    page.add(value("[[設備名稱]]", facility->GetDisplayName2(true, true, true),
                   std::make_shared<inter_DB_Facility>(facility)));
}

// Only loads the row. The caller has to add it to a page, as addName does.
UITextTextXL *FacilityTexts::value(const QString &Label, const DisplayName2 &Value, const Facility &facility)
{
    const auto show = showing(facility);
    return UITextTextXL::Load(
        {.Left = Translator::Translate(Label),
         .Right = Value.text,
         .AlignmentRight = TextAnchor::MiddleLeft,
         .Icon = show ? VYAB::Icon("New_FacilityDetail") : Sprite(),
         .OnClick = show ? std::function<void(UITextTextXL *)>([show](auto) { show(); }) : nullptr,
         .QR = Value.hasQr,
         .DEL = Value.isRetired});
}
