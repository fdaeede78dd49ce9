/*
 * Builds what a repair report needs beyond its columns: the message for a step that came too late,
 * the type of a new report, and the addresses of its photos. The member Overtaken() picks the step
 * and state, and the static one turns them into translated text.
 */
#include "storage/records/DB_Rsc_Post.h"

#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "platform/data/Reflect.h"
#include "storage/records/PhotoFiles.h"

REFLECT(DB_Rsc_Post)

QString DB_Rsc_Post::Overtaken(const QString &title, const QString &step, const QString &state)
{
    return Translator::Translate("[[「{0}」已有人處理，您的「{1}」未送出]]")
               .replace("{0}", title)
               .replace("{1}", Translator::Translate("[[" + step + "]]")) +
           (state.isEmpty() ? QString()
                            : '\n' + Translator::Translate("[[處理狀態]]") + ": " +
                                  Translator::Translate("[[" + state + "]]"));
}

QString DB_Rsc_Post::Overtaken(const DB_Rsc_Post *server_data, Database &) const
{
    // A row marked as deleted means that the step was the deletion. Without server data the state
    // is empty, and the message has no second line.
    return Overtaken(f_title, is_del ? "刪除提報文件" : "修繕工作確認",
                     server_data ? codeName(server_data->f_statusE()) : QString());
}

DB_Rsc_Post::f_typeEnum DB_Rsc_Post::to_t_typeEnum(bool PostAsAdmin, bool behalf, bool public_area,
                                                   int DorelCRM)
{
    // The order matters: without PostAsAdmin the other arguments are ignored, and without behalf
    // the area and DorelCRM are.
    if (!PostAsAdmin)
        return f_typeEnum::設備商發佈公領域;
    if (!behalf)
        return f_typeEnum::管理中心;
    // On behalf of others, a public area gives 104 if DorelCRM is 2 and 4 otherwise; a private one
    // gives 103 or 3.
    if (DorelCRM == 2)
        return public_area ? f_typeEnum::代發CRM客戶公領域 : f_typeEnum::代發CRM客戶私領域;
    return public_area ? f_typeEnum::代發公領域 : f_typeEnum::代發私領域;
}

QString DB_Rsc_Post::PhotoAddress(const QString &name) const
{
    if (PhotoFiles::canSend(name))
        return name;
    // Replies have no threadid. Their photos are in the folder of their report.
    const QString thread = threadid.isEmpty() ? parent_id : threadid;
    // With comid 12, thread "T5" and name "a.jpg", the address ends in "12/T5/a.jpg". A reply with
    // parent_id "T5" gets the same folder.
    return MainSetting::Remote_Server() + SettingFile::Setting<MainSetting>().Remote_Repair_Pic +
           QString::number(comid) + '/' + thread + '/' + name;
}
