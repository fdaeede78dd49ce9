/*
 * Turns the fields of a record into rows of a page, with lines and spaces between sections. Both
 * entry points take their fields from listedFields(), get the text from shownText() and append
 * widgets in the order of display. ShowProperties_v2() treats all fields alike, whereas
 * ShowProperties() first reads some values to decide which rows to hide and which to put on top.
 * Labels stay in their [[...]] form until addRow() translates them, so comparisons must use that
 * form.
 */
#include "ui/search/ShowProperties.h"

#include "core/VYAB.h"
#include "core/texts/Translator.h"
#include "platform/data/JsonText.h"
#include "platform/device/Device.h"
#include "platform/time/Guard.h"
#include "storage/queries/db_inter.h"
#include "storage/schema/DB_TableBase.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/rows/UITextTextXL.h"

using TessaroUI::UIPage;
using DisplayName = DB_TableBase::DisplayName;

namespace {

// Points into the fields of the RecordType, which must outlive the list.
struct Listed {
    const FieldInfo *field;
    QString label;
    DisplayName display;
};

QList<Listed> listedFields(const RecordType &type, bool all)
{
    QList<Listed> listed;
    for (const FieldInfo &field : type.fields) {
        // This marker wins over a display name and over the request for all fields.
        if (field.marker<DB_TableBase::NoListing>())
            continue;
        if (const auto *display = field.marker<DisplayName>())
            listed.append({&field, QString::fromUtf8(display->Name), *display});
        else if (all)
            listed.append({&field, field.name, {}});
    }
    // The sort must be stable: fields with equal Sort keep their order in the class.
    std::ranges::stable_sort(listed, {}, [](const Listed &each) { return each.display.Sort; });
    return listed;
}

// Number must be the type that is really stored at the address; storedText() ensures this by
// switching on the kind.
template<class Number> QString plainText(const void *number)
{
    QByteArray text;
    appendJson(text, *static_cast<const Number *>(number));
    return QString::fromLatin1(text);
}

// The value as text; never null.
QString storedText(const FieldInfo &field, const void *record)
{
    const void *value = field.at(record);
    switch (field.type->kind) {
    case ValueType::Text: {
        const auto *text = static_cast<const QString *>(value);
        // A string made from "" is empty but not null. The difference matters, as null stands for
        // a row or field that is absent.
        return text->isNull() ? "" : *text;
    }
    case ValueType::Date: {
        const auto *date = static_cast<const DateTime *>(value);
        return date->isSet() ? date->toString(u"yyyy/MM/dd") : "";
    }
    case ValueType::Float:
        return plainText<float>(value);
    case ValueType::Double:
        return plainText<double>(value);
    default:
        return QString::number(field.type->integer(value));
    }
}

// The text to show; null if the row is left out.
QString shownText(const FieldInfo &field, const void *record)
{
    // Stays unset without a formatter, or if guarded() returns before the assignment; the stored
    // value is then used. A null string from the formatter counts as a result and makes
    // ShowProperties_v2() leave out the row.
    std::optional<QString> text;
    if (const auto *formatter = field.marker<DB_TableBase::PostProcess>())
        guarded("A formatter", [&] { text = formatter->Format(record); });
    return text ? *text : storedText(field, record);
}

// Translates the label but not the value, which callers must pass in its final form.
void addRow(UIPage *page, const QString &label, const QString &value, TextAnchor alignment,
            bool isPhone = false)
{
    UITextTextXL::Arguments row{.Left = Translator::Translate(label),
                                .Right = value,
                                .AlignmentRight = alignment,
                                .ColorLeft = Qt::black,
                                .ColorRight = QColor(102, 103, 103)};
    if (isPhone) {
        row.Icon = VYAB::Icon("New_Phone");
        // Captures nothing and reads the number from the row that was tapped.
        row.OnClick = [](const UITextTextXL *phone) { Device::dial(phone->RightTXT()); };
    }
    page->AddChild(UITextTextXL::Load(row));
}

void addLine(UIPage *page, bool full) { page->AddChild(UILine::Load({.FullSize = full})); }

} // namespace

void TessaroUI::Utility::ShowProperties_v2(const RecordType &type, const void *OBJ, UIPage *Page,
                                           bool ShowAllProperties, TextAnchor AlignmentRight)
{
    if (!OBJ || !Page)
        return;
    // Carries the end of a section over to the next field, so that a section's upper line is drawn
    // only if another field follows. The first section gets no upper line here.
    bool newSection = false;
    for (const Listed &each : listedFields(type, ShowAllProperties)) {
        const bool endsSection = each.display.AddSpace;
        if (newSection)
            addLine(Page, true);
        if (const QString text = shownText(*each.field, OBJ); !text.isNull()) {
            addRow(Page, each.label, Translator::Translate(text), AlignmentRight);
            addLine(Page, endsSection);
        }
        // Applies even if the field's row was left out, so the sections stay apart.
        if (endsSection)
            Page->AddChild(UISpace::Load());
        newSection = endsSection;
    }
}

void TessaroUI::Utility::ShowProperties(const RecordType &type, const void *OBJ, UIPage *Page,
                                        bool ShowAllProperties, TextAnchor AlignmentRight)
{
    const QList<Listed> fields = listedFields(type, ShowAllProperties);
    if (!OBJ || fields.isEmpty())
        return;
    // Gives the stored value without its formatter. Null means that the field is not listed, an
    // empty string that it has no value.
    const auto textOf = [&](const QString &label) {
        const auto found = std::ranges::find(fields, label, &Listed::label);
        return found == fields.end() ? QString() : storedText(*found->field, OBJ);
    };
    const QString disposed = textOf("[[處分日期]]"), yes = Translator::Translate("[[是]]");
    // This field has its own row at the top, so the loop must not repeat it.
    QStringList hidden{"[[有貼QR]]"};
    if (disposed.isEmpty())
        hidden << "[[處分日期]]"
               << "[[處分原因]]";
    // Only a stored "0" hides the group; if the field is not listed, the text is null and the
    // other three rows stay.
    if (textOf("[[重購群組]]") == "0")
        hidden << "[[重購成本]]"
               << "[[重購群組]]"
               << "[[是否已重購]]"
               << "[[第幾代]]";

    Page->AddChild(UISpace::Load());
    addLine(Page, true);
    addRow(Page, "[[有貼QR]]", textOf("[[有貼QR]]") == "1" ? yes : Translator::Translate("[[否]]"),
           AlignmentRight);
    // If the field is listed, the top section is closed here, with or without the row for a
    // disposal.
    if (!disposed.isNull()) {
        if (!disposed.isEmpty()) {
            addLine(Page, false);
            addRow(Page, "[[已處分]]", yes, AlignmentRight);
        }
        addLine(Page, true);
        Page->AddChild(UISpace::Load());
    }
    // Starts as true, so the loop draws a full line first. It closes the top section if that is
    // still open, or else begins the next one below the space.
    bool newSection = true;
    for (const Listed &each : fields) {
        const QString label = each.label;
        if (hidden.contains(label))
            continue;
        QString text = Translator::Translate(shownText(*each.field, OBJ));
        if (label == "[[系統名稱]]" || label == "[[類別]]")
            text = db_inter::Find_Eq_Category_Name(text);
        if (newSection)
            addLine(Page, true);
        // The text "null" in upper or lower case counts as no number, so such a row gets no icon
        // and cannot be dialled.
        const bool isNumber = !text.isEmpty() && text.compare("null", Qt::CaseInsensitive) != 0;
        addRow(Page, label, text, AlignmentRight, isNumber && label == "[[製造商電話]]");
        newSection = each.display.AddSpace;
        addLine(Page, newSection);
        if (newSection)
            Page->AddChild(UISpace::Load());
    }
}
