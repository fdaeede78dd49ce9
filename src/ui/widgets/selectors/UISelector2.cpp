#include "ui/widgets/selectors/UISelector2.h"

#include "platform/tree/Graphics.h"

void UISelector2::UpdateData(const std::any &Data)
{
    const auto item = std::any_cast<std::shared_ptr<Metadata>>(Data);
    QR->setActive(item->Text0.QR);
    DEL->setActive(item->Text0.DEL);
    Graphics::setText(TXT, item->Text0.Text);
    Graphics::setText(TXT1, item->Text1);
    TXT1->setActive(!item->Text1.isEmpty());
    m_quickViews->component<QuickViewGrid>()->Show(item->QuickViews);
    listen(m_detail->component<Button>(), item->OnClick_DetailBTN);
    bind(this, item);
}
