#include "widgets/TessaroUIBase.h"

#include "tree/Stage.h"

#include <stdexcept>

using TessaroUI::UIBase;

void UIBase::demandTemplate(const QString &path)
{
    if (!Templates::exists(path))
        throw std::runtime_error("There is no template " + path.toStdString());
}

void UIBase::ShowInnerLines(bool show)
{
    for (Node *line : std::as_const(m_lines))
        line->setActive(show);
}

QRectF UIBase::RectTransformToScreenSpace(const Node *node)
{
    const Node *stage = Stage::root();
    const QRectF shown = node->mapRectToItem(stage, node->boundingRect());
    return {shown.x(), stage->height() - shown.bottom(), shown.width(), shown.height()};
}

void UIBase::onDestroy()
{
    if (OnDestroyComplete)
        OnDestroyComplete();
}
