#pragma once

#include "platform/rect/GridLayoutGroup.h"
#include "ui/widgets/TessaroUIBase.h"

// A strip of cells with the width of a page, one of which is visible. Opening a sub-view adds a cell and
// slides to it. Going back slides back and removes it.
class UIMoveable : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static constexpr double MoveDuration = 0.2;
    static inline int backmotionlock = 0; // number of strips that are sliding back

    int CurPos = 0; // number of open sub-views
    int Index = 0;  // the visible cell

    void AddChild(Node *child, int Index = -1) { child->setParentNode(node(), Index); }
    void AddChild(const UIBase *child, int Index = -1) { AddChild(child->node(), Index); }

    void MoveNext(const std::function<void()> &OnComplete = {});
    void MoveBack(const std::function<void()> &OnComplete = {});
    void MoveToOrigin(); // without an animation; sub-views stay open
    virtual void Clear();

protected:
    GridLayoutGroup *GLG() const { return node()->component<GridLayoutGroup>(); }
    void showIndex(); // moves to the visible cell without an animation
    void onCreate() override;
    void onDestroy() override;

private:
    void MoveTo(int index, std::function<void()> OnComplete);
    void stopSlide();
    int offset() const { return -Index * int(GLG()->cellSize().width()); }

    bool m_slidesBack = false;
};
