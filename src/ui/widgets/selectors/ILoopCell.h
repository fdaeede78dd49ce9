#pragma once

#include <any>

class Node;

// A cell that a list binds to one of its items after the other.
class ILoopCell {
public:
    virtual ~ILoopCell() = default;

    // The item as the list holds it, a std::shared_ptr of its record: the cell may write its check state
    // back. Raises an error for the item of another kind of list.
    virtual void UpdateData(const std::any &Data) = 0;

    virtual bool Visible() const = 0;
    virtual void SetVisible(bool visible) = 0; // a hidden cell keeps its place
    virtual Node *transform() const = 0;
};
