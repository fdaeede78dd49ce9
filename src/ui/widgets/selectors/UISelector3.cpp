/*
 * Shows an item in a reused row: first the texts, with the upper one hidden if empty, then the
 * trash button, and finally the box and tap through bind.
 */
#include "ui/widgets/selectors/UISelector3.h"

#include "platform/tree/Graphics.h"

void UISelector3::UpdateData(const std::any &Data)
{
    const auto item = std::any_cast<std::shared_ptr<Metadata>>(Data);
    Graphics::setText(TXT, item->Text0);
    TXT->setActive(!item->Text0.isEmpty());
    Graphics::setText(TXT1, item->Text1);
    listen(m_trash->component<Button>(), item->OnClickTrash);
    bind(this, item);
}
