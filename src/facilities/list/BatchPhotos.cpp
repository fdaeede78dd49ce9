/*
 * Opens the form that changes the photos of several records at once. The strip reports each
 * change, open gathers them by place, and the send button hands them to the form's Save within
 * Confirm::Run.
 */
#include "facilities/list/BatchPhotos.h"

#include "core/texts/Translator.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"

static const QString sendButton = "設備列表_批圖_送出";

// Each place shows the first photo that one of the records has there.
UIPhotoSlider::Photos BatchPhotos::places(const QList<QList<PhotoSlot>> &photos, int count)
{
    QList<PhotoSlot> all;
    for (const QList<PhotoSlot> &ofOne : photos)
        all.append(ofOne);
    // The photos are joined in the order of the records, which decides whose photo comes first for
    // a place.
    UIPhotoSlider::Photos places = RecordPhotos::Places(all, count);
    for (UIPhotoCell::Photo &place : places)
        place.Duplicate = !place.URLThumb.isEmpty();
    return places;
}

void BatchPhotos::open(const Form &form)
{
    PageBase::MoveNext(Translator::Translate("[[批次上傳圖片]]"), TessaroUI::UIBox::Height255);
    const PageBase::UIViewGroup &views = PageBase::Target();
    // Shared by the strip and the send button, as both use it after open has returned.
    const auto changes = std::make_shared<Changes>();
    const auto send = [form, changes] {
        const bool saved = Confirm::Run(
            {.Database = form.Database, .Save = [&] { form.Save(*changes); }, .Text = "[[開始同步]]..."});
        // Called only after a successful save.
        if (saved)
            form.OnSaved();
    };
    auto *button = HeaderButton::AddText(sendButton, "[[送出]]", send, false);
    views.StatusGroup->ShowButton(sendButton, false, true);
    views.Row0->AddChild(UIInfo::Load(form.Head));

    SubPage page(TessaroUI::UIPage::Load());
    views.PageGroup->AddChild(page.page());
    page.space();
    page.rule();
    // A second change of the same place replaces the first. The button can be pressed from the
    // first change on.
    page.add(UIPhotoSlider::Load(form.Places, true,
                                 [changes, button = Ref(button)](const UIPhotoCell::Change &change) {
                                     (*changes)[change.Index] = change;
                                     button->SetInteractable(true);
                                 }));
    page.rule();
    PageBase::FillNullItem();
}
