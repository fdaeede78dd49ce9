#include "ui/widgets/selectors/UISelector2.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

float UISelector2::HeightPT() { return IOSDevices::TextScale() > IOSDevices::_100 ? 110 : 94; }

void UISelector2::onCreate()
{
    node()->component<Hippo>()->Set({.Height = HeightPT()});
    Graphics::label(TXT)->setMaximumLineCount(IOSDevices::TextScale() > IOSDevices::_100 ? 2 : 1);
}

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
