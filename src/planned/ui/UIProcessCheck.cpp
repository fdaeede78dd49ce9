#include "planned/ui/UIProcessCheck.h"

#include "platform/tree/Graphics.h"

UIProcessCheck *UIProcessCheck::Load(const QString &Text0, const QString &Text1, bool IsOn)
{
    auto *step = UIBase::Load<UIProcessCheck>();
    Graphics::setText(step->TXT0, Text0);
    Graphics::setText(step->TXT1, Text1);
    step->TXT1->setActive(!Text1.isEmpty());
    step->CheckGO->setActive(IsOn);
    return step;
}
