/*
 * Gives widgets their common behaviour: a missing template is reported by an exception before
 * loading, and visibility works through the canvas group, so the node stays active.
 */
#include "ui/widgets/TessaroUIBase.h"

#include "ui/helpers/TessaroUIUtility.h"

#include <stdexcept>

using TessaroUI::UIBase;

void UIBase::demandTemplate(const QString &path)
{
    if (!Templates::exists(path))
        throw std::runtime_error("There is no template " + path.toStdString());
}

CanvasGroup *UIBase::CG() const
{
    // Even a query such as IsVisible() adds the group if the node has none.
    auto *group = node()->component<CanvasGroup>();
    return group ? group : node()->add<CanvasGroup>();
}

void UIBase::SetIsVisible(bool visible)
{
    CG()->setBlocksRaycasts(visible);
    CG()->setAlpha(visible);
}

void UIBase::ShowInnerLines(bool show)
{
    for (Node *line : std::as_const(m_lines))
        line->setActive(show);
}

QRectF UIBase::RectTransformToScreenSpace() const { return Utility::RectTransformToScreenSpace(node()); }

void UIBase::onDestroy()
{
    if (OnDestroyComplete)
        OnDestroyComplete();
}
