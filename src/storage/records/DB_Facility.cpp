#include "storage/records/DB_Facility.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"

#include <QFileInfo>
#include <QUrl>

REFLECT(DB_Facility)
REFLECT(DB_Facility::AttachmentInfo)

const TextMap<QString> DB_Facility::attachment_names{
    {"file_BIM", "BIM圖資"},
    {"file_shop_drawing", "施工圖"},
    {"file_built_drawing", "竣工圖"},
    {"conservation_instructions", "保養說明書"},
    {"user_guide", "設備說明書/操作手冊"},
    {"certificate_of_merchandise", "出廠報告"},
    {"testing_report", "測試報告"},
    {"other", "廠商保固養護紀錄"},
    {"specifications", "設備規格書"},
    {"certification_report", "設備認證報告書"},
    {"materials_cost_list", "保養材料費用清單"},
    {"floorplan", "樓層平面圖"},
    {"building_elevation", "建築立面圖"},
    {"lighting_scheme", "建築燈光計畫"},
    {"energy_loss_estimate", "建築物能源損耗預估(水費, 電費)"},
};

QString DB_Facility::AttachmentInfo::GetURL() const
{
    const QString suffix = QFileInfo(name).suffix();
    const QString file = suffix.isEmpty() ? md5 : md5 + '.' + suffix;
    return MainSetting::Remote_Server() + "datadisk/dorel_equip/equipment_files/" +
           QString::number(OAuthController::COMID()) + '/' +
           QString::fromLatin1(QUrl::toPercentEncoding(file));
}

TextMap<QList<DB_Facility::AttachmentInfo>> DB_Facility::GetAttachments() const
{
    using Attachments = TextMap<QList<AttachmentInfo>>;
    const auto stored = J_ServerResponseBase_Convert::ToV2<Attachments>(attachments);
    Attachments titled;
    for (auto [kind, files] : stored.value_or(Attachments())) {
        for (AttachmentInfo &file : files)
            file.title = attachment_names.value(kind, kind);
        titled.insert(kind, files);
    }
    return titled;
}

QString DB_Facility::GetPosition() const
{
    return buildno + '/' + stair + '/' + area + '/' + floor + (pos.isEmpty() ? "" : " - " + pos);
}

DisplayName2 DB_Facility::GetDisplayName2(bool Display_seq, bool Display_replace_group,
                                          bool Display_name) const
{
    const QString number = Display_seq ? QString::number(seq) + ' ' : "";
    const QString group = Display_replace_group && replace_group > 0
                              ? QString(" (%1-%2)").arg(QString::number(replace_group), replace_num)
                              : "";
    return {no_qr == 1, t_date.year() != 1, DisplayName2::tagged(number, group, Display_name ? name : "")};
}

QString DB_Facility::PP_inv_flag() const { return inv_flag == 1 ? "[[是]]" : "[[否]]"; }
QString DB_Facility::PP_no_qr() const { return no_qr == 1 ? "[[是]]" : "[[否]]"; }

QString DB_Facility::PP_public_type() const
{
    static const TextMap<QString> kinds{{"S", "[[小公]]"}, {"L", "[[大公]]"}, {"P", "[[專有]]"}};
    return kinds.value(public_type.toUpper(), public_type);
}
