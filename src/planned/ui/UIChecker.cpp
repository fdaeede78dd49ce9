#include "planned/ui/UIChecker.h"

#include "platform/tree/Graphics.h"

UIChecker *UIChecker::Load(const Arguments &arguments)
{
    auto *row = UIBase::Load<UIChecker>();
    if (!arguments.Text0.QR)
        std::exchange(row->QR, nullptr)->destroyNow();
    if (!arguments.Text0.DEL)
        std::exchange(row->DEL, nullptr)->destroyNow();
    Graphics::setText(row->TXT, arguments.Text0.Text);
    Graphics::setText(row->TXT1, arguments.Text1);
    if (arguments.OnValueChanged)
        row->Check->onChange.add(arguments.OnValueChanged);
    if (arguments.OnClick_DetailBTN)
        row->DetailBTN->onClick.add(arguments.OnClick_DetailBTN);
    row->Records = arguments.Records;
    row->SetIsOn(arguments.IsOn);
    return row;
}
