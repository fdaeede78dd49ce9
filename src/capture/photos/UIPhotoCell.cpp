/*
 * Shows one photo place and turns the user's actions into changes for the form. Load() sets up
 * m_now from the given Photo, and onStart() connects the buttons and begins to load the thumbnail.
 * Deleting, replacing and editing the note each build a complete State and pass it to change(),
 * which installs it, calls the form's handler and restores the old state if that throws. show()
 * derives the buttons from m_now, so it has to run after m_now changes.
 */
#include "capture/photos/UIPhotoCell.h"

#include "capture/camera/UIPhotoPickerPanel.h"
#include "capture/photos/CanvasNote.h"
#include "capture/photos/PhotoFailure.h"
#include "capture/viewers/ShowPanel.h"
#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Fill.h"
#include "ui/widgets/TessaroUIDialog.h"

UIPhotoCell *UIPhotoCell::Load(const Photo &Pic, bool CanEdit, Handler OnChanged, bool CanNote)
{
    auto *cell = UIBase::Load<UIPhotoCell>();
    cell->Pic = Pic;
    cell->OnChanged = std::move(OnChanged);
    cell->m_canEdit = CanEdit;
    cell->m_loading = !Pic.URLThumb.isEmpty();
    // Until the thumbnail arrives, a stored photo has a null picture, so missing() is true and the
    // note can't be edited.
    cell->m_now = {
        .shows = Pic.URLThumb.isEmpty() ? Nothing : Stored, .note = Pic.Note, .isShared = Pic.Duplicate};
    cell->NoteBTN->node()->setActive(CanNote);
    Graphics::setText(cell->m_noteText,
                      Pic.NoteName.isEmpty() ? Translator::Translate("[[留言]]") : Pic.NoteName);
    cell->show();
    return cell;
}

void UIPhotoCell::onStart()
{
    PhotoBTN->onClick.add([this] { OnClick_Photo(); });
    CloseBTN->onClick.add([this] { OnClick_Close(); });
    NoteBTN->onClick.add([this] { OnClick_Note(); });
    for (Button *button : {BoxBTN, NewPicBTN})
        button->onClick.add([this] { OnClick_NewPic(); });
    takeStored();
    UIBase::onStart();
}

void UIPhotoCell::takeStored()
{
    if (!m_loading)
        return;
    // Locked while loading, because the callback writes into m_now and would replace the picture
    // of a newer state.
    SetInteractable(false);
    // The result isn't checked here: if Tex2D is still null, missing() stays true.
    const auto told = [this](auto) {
        m_loading = false;
        m_now.picture = *Tex2D;
        SetInteractable(true);
        show();
    };
    start(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath(), Pic.URLThumb, Tex2D, told,
                                                          true));
}

UIPhotoCell::Change UIPhotoCell::GetPIC()
{
    // Encodes only when needed, after a change of the note alone, and keeps the result for later
    // calls. A deleted photo has no picture either, so its JPEG stays null.
    if (m_now.JPEG.isNull() && m_now.changed && !m_now.picture.isNull())
        m_now.JPEG = Welmar::Utility::ToJPG(m_now.picture);
    return {Pic.Index, m_now.changed ? m_now.JPEG : QByteArray(), m_now.changed, m_now.note};
}

bool UIPhotoCell::change(State next)
{
    // The new state must be in place before the handler runs, because GetPIC() reads m_now.
    // Restoring the old one also restores its flag: if the very first change fails, Changed() is
    // false again.
    const State before = std::exchange(m_now, std::move(next));
    m_now.changed = true;
    const bool kept = PhotoFailure::told([this] {
        if (OnChanged)
            OnChanged(GetPIC());
    });
    if (!kept)
        m_now = before;
    show();
    return kept;
}

void UIPhotoCell::show()
{
    PhotoBTN->node()->setActive(!NoImage());
    CloseBTN->node()->setActive(!NoImage() && m_canEdit);
    NewPicBTN->node()->setActive(!NoImage() && m_canEdit);
    BoxBTN->setInteractable(NoImage() && m_canEdit);
    NoteBTN->setInteractable(!missing()); // disabled if the photo isn't available
    DuplicateGO->setActive(m_now.isShared);
    Fill::photo(PhotoBTN->node(), m_now.picture);
    emit shown();
}

void UIPhotoCell::OnClick_Photo() const
{
    // A new picture exists only in m_now, so the stored address would show the old photo.
    if (m_now.shows == New || Pic.URLFullSize.isEmpty())
        ShowPanel::Show(m_now.picture, {.Text = m_now.note});
    else
        ShowPanel::ShowFromCacheOrInternet(Pic.URLFullSize, {.Text = m_now.note});
}

void UIPhotoCell::OnClick_Close()
{
    TessaroUI::UIDialog::askToDelete(
        Translator::Translate("[[刪除圖片]]?"),
        Translator::Translate("[[這筆資料將會遭到刪除，]]\n[[你也將會無法再找到這筆資料。]]"),
        [cell = Ref(this)] {
            // The omitted members take their defaults: Nothing, no picture and no JPEG. The note
            // and the shared mark survive the deletion.
            if (cell)
                cell->change({.note = cell->m_now.note, .isShared = cell->m_now.isShared});
        });
}

void UIPhotoCell::OnClick_NewPic()
{
    Debug2::Log("新增圖片");
    UIPhotoPickerPanel::Load(TessaroUI::Utility::FindCanvasRoot(node()),
                             [cell = Ref(this)](int, int, const QByteArray &JPEG) {
                                 if (cell)
                                     cell->change({New, QImage::fromData(JPEG), JPEG, cell->m_now.note});
                             });
}

void UIPhotoCell::OnClick_Note()
{
    CanvasNote::Load(m_now.note, [cell = Ref(this)](const QString &text) {
        // The editor also reports an unchanged text, which must not mark the cell as changed.
        if (!cell || text == cell->m_now.note)
            return;
        State next = cell->m_now;
        next.note = text;
        // Only after the form has stored the note; otherwise the button would show a text that was
        // undone.
        if (cell->change(next))
            Graphics::setText(cell->m_noteText, text);
    });
}
