/*
 * Fills the information tab in a fixed order: photos and fields, then the tree of extra
 * properties, then the attachments. SubPage wraps the page it is given, so the functions here add
 * to the same page one after another. The last two parts leave nothing behind when they are empty.
 */
#include "facilities/facility/FacilityInfo.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "platform/device/Device.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "ui/widgets/rows/UITextTextXL.h"

using Properties = FacilityInfo::Properties;

// Searches the whole tree and stops at the first entry with both a key and a value, the same
// condition under which GetPropertiesData() adds a row.
bool FacilityInfo::PeekPropertiesData(const Properties &props)
{
    return std::ranges::any_of(props, [](const auto &entry) {
        return (!entry.key.isEmpty() && !entry.value.value.isEmpty()) ||
               PeekPropertiesData(entry.value.properties);
    });
}

void FacilityInfo::GetPropertiesData(TessaroUI::UIPage *Page, const Properties &props, int level)
{
    SubPage page(Page);
    for (const auto &[key, node] : props) {
        if (level == 1) {
            // A group at the top is judged by its children alone; without a value below it, it is
            // skipped along with its gap. Deeper levels need no such test, as they add nothing but
            // rows with a value.
            if (!PeekPropertiesData(node.properties))
                continue;
            page.gap();
        }
        if (!key.isEmpty() && !node.value.isEmpty()) {
            page.add(UITextTextXL::Load({.Left = key + " : " + node.name, .Right = node.value}));
            page.line();
        }
        GetPropertiesData(Page, node.properties, level + 1);
    }
}

void FacilityInfo::OnView_Content_IOT(TessaroUI::UIPage *Page, const TextMap<QString> &readings)
{
    constexpr int together = 3; // number of rows before the first space
    SubPage page(Page);
    page.rule();
    int row = 0;
    for (const auto &[name, value] : readings) {
        if (row > 0)
            page.line();
        // With five readings, rows 1 to 3 follow closely, and rows 4 and 5 have a space before
        // them.
        if (++row > together)
            page.space();
        page.value(name, value);
    }
    page.rule();
}

static void addAttachments(SubPage page, const DB_Facility &facility)
{
    QList<DB_Facility::AttachmentInfo> files;
    // The kinds are merged into one list, so a facility whose kinds are all empty gets no gap.
    for (const auto &[kind, ofKind] : facility.GetAttachments())
        files += ofKind;
    if (files.isEmpty())
        return;
    page.gap();
    for (const auto &file : std::as_const(files)) {
        // The address is worked out now and copied, since `file` is gone by the time of a click.
        const auto open = [address = file.GetURL()](auto) { Device::browse(address); };
        page.add(UITextTextXL::Load(
            {.Left = Translator::Translate("[[" + file.title + "]]"), .Right = file.name, .OnClick = open}));
        page.line();
    }
}

void FacilityInfo::fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf,
                        const std::function<void()> &OnPhotoSaved)
{
    SubPage page(Page);
    RecordPhotos::FillDetail(Page, dbf, *dbf->Facility, OnPhotoSaved);
    const Properties props = dbf->GetExtraProps();
    if (!props.isEmpty()) {
        GetPropertiesData(Page, props);
        page.rule();
    }
    addAttachments(page, *dbf->Facility);
}
