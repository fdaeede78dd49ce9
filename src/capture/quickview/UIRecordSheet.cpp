/*
 * Sets the texts and marks of a sheet, gives it an empty page and lets it rise; callers fill that
 * page through Page() after Load() has returned. Closing by the button and by code both go through
 * FadeOut().
 */
#include "capture/quickview/UIRecordSheet.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "shell/views/SubPage.h"
#include "ui/scaling/Hippo.h"
#include "ui/widgets/pages/Sheet.h"

UIRecordSheet *UIRecordSheet::Load(CanvasGroup *PreCanvas, const QString &Title, const Marked &Name)
{
    auto *sheet = UIBase::Load<UIRecordSheet>();
    Graphics::setText(sheet->Text0, Translator::Translate(Title));
    Graphics::setText(sheet->Text1, Name.Text);
    sheet->QR->setActive(Name.QR);
    sheet->DEL->setActive(Name.DEL);
    if (Name.Text.isEmpty()) {
        sheet->m_strip->setActive(false);
        // Moves the area up into the space of the hidden strip.
        sheet->m_area->component<Hippo>()->Set({.Top = 0});
    }
    sheet->m_page = TessaroUI::UIPage::Load();
    sheet->m_page->node()->setParentNode(sheet->m_area);
    sheet->CloseBTN->component<Button>()->onClick.add([sheet] { sheet->FadeOut(); });
    sheet->node()->component<Sheet>()->rise(PreCanvas);
    return sheet;
}

void UIRecordSheet::FadeOut(std::function<void()> OnComplete)
{
    node()->component<Sheet>()->fall(std::move(OnComplete));
}
