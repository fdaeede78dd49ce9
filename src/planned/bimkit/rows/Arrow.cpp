/*
 * Loads or destroys the arrow node of a row on demand, and applies options to it. Options are not
 * kept, so style() has to come after show() has loaded the arrow, and again after a new one is
 * loaded.
 */
#include "planned/bimkit/rows/Arrow.h"

#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;

void Arrow::show(Node *container, bool show)
{
    if (show == bool(m_node))
        return;
    if (!show)
        return m_node->destroyNow();
    m_node = ui_helper::Load("Arrow");
    m_node->setParentNode(container);
}

bool Arrow::style(const Options &options) const
{
    // Even an empty list of options gives a useful answer, as the result only tells whether there
    // is an arrow.
    for (const ArrowOption &option : options) {
        if (m_node)
            option.apply(m_node.get());
    }
    return bool(m_node);
}
