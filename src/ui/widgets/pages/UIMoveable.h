#pragma once

#include "platform/rect/GridLayoutGroup.h"
#include "ui/widgets/TessaroUIBase.h"

// A strip of cells, each as wide as a page, of which one is shown. Opening a sub-view adds a cell and slides
// to it; going back slides back and takes it away.
class UIMoveable : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static constexpr double MoveDuration = 0.2;
    static inline int backmotionlock = 0; // how many strips slide back at this moment

    int CurPos = 0; // how many sub-views are open
    int Index = 0;  // the cell that is shown

    void AddChild(Node *child, int Index = -1) { child->setParentNode(node(), Index); }
    void AddChild(const UIBase *child, int Index = -1) { AddChild(child->node(), Index); }

    void MoveNext(const std::function<void()> &OnComplete = {});
    void MoveBack(const std::function<void()> &OnComplete = {});
    void MoveToOrigin(); // at once; the sub-views stay open
    virtual void Clear();

protected:
    GridLayoutGroup *GLG() const { return node()->component<GridLayoutGroup>(); }
    void showIndex(); // at once
    void onCreate() override;
    void onDestroy() override;

private:
    void MoveTo(int index, std::function<void()> OnComplete);
    void stopSlide();
    int offset() const { return -Index * int(GLG()->cellSize().width()); }

    bool m_slidesBack = false;
    int m_listener = 0;
};
