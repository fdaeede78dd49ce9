#pragma once

#include "bimkit/kit/ui_nest.h"

namespace ui_corvane {

// A widget that contains others.
class ui_insert_point : public ui_nest {
    Q_OBJECT
    Q_PROPERTY(Node *viewPort MEMBER ViewPortTransform)

public:
    // Destroys the child and returns false if its id is already registered.
    virtual bool AddChild(ui_bim *child) { return Insert(child, ViewPortTransform); }
    static bool Insert(ui_bim *child, Node *place);
    virtual bool DestroyChild(const QString &ui_id);
    void DestroyAllContentChild() override { _DestroyAllContentChild(ViewPortTransform); }

protected:
    Node *ViewPortTransform = nullptr;
};

} // namespace ui_corvane
