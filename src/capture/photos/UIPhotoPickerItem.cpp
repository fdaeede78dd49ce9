/*
 * Holds one photo that the user takes or chooses, and stores it as a file whose path a form can
 * read. take() writes the file before it touches a member, so a failure leaves the previous photo
 * in place. FileName, m_held and m_texture describe the same photo and are set or cleared
 * together, followed by show(), which switches between photo and logo.
 */
#include "capture/photos/UIPhotoPickerItem.h"

#include "capture/camera/UIPhotoPickerPanel.h"
#include "capture/photos/PhotoFailure.h"
#include "core/tools/Debug2.h"
#include "platform/input/Button.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Fill.h"
#include "ui/widgets/TessaroUIDialog.h"

void UIPhotoPickerItem::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        Debug2::Log("呼叫出拍照/選擇照片面板");
        UIPhotoPickerPanel::Load(TessaroUI::Utility::FindCanvasRoot(node()),
                                 [slot = Ref(this)](int, int, const QByteArray &JPEG) {
                                     if (slot)
                                         slot->take(JPEG);
                                 });
    });
    Reset->component<Button>()->onClick.add([this] { OnReset(); });
    show();
}

void UIPhotoPickerItem::take(const QByteArray &JPEG)
{
    QString path = PhotoFiles::replies();
    const bool kept = PhotoFailure::told([&] {
        // A new name for each photo, so that a failed write can't damage the file that FileName
        // still refers to.
        path += Welmar::Utility::GenerateGUID(path) + ".jpg"; // also creates the folder
        Welmar::Utility::SaveToFile(JPEG, path);
    });
    if (!kept)
        return;
    FileName = path;
    // Replaces the previous path, so this box no longer holds the file of the former photo.
    m_held.paths = {path};
    m_texture = QImage::fromData(JPEG);
    show();
}

void UIPhotoPickerItem::OnReset()
{
    Debug2::Log("清除已拍照/選擇照片");
    TessaroUI::UIDialog::askToDelete(Translator::Translate("[[清除圖片]]"),
                                     Translator::Translate("[[確定要刪除這張圖片嗎?]]"), [slot = Ref(this)] {
                                         if (!slot)
                                             return;
                                         slot->FileName = "";
                                         // Must happen before the clean-up below, for which a held
                                         // file still counts as used.
                                         slot->m_held.paths.clear();
                                         slot->m_texture = {};
                                         slot->show();
                                         // Keeps files that pending replies refer to.
                                         PhotoFiles::clean();
                                     });
}

void UIPhotoPickerItem::show()
{
    const bool holds = !m_texture.isNull();
    Photo->setActive(holds);
    Reset->setActive(holds);
    Logo->setActive(!holds);
    Fill::photo(Photo, m_texture);
}
