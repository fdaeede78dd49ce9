#pragma once

class Node;
class UIBottomButton;

// A page of a group that shows one page at a time.
class IPage {
public:
    virtual ~IPage() = default;
    virtual void FadeIn() = 0;
    virtual void FadeOut() = 0;
    virtual Node *AddChild(UIBottomButton *button) = 0;
    virtual void Clear() = 0;
};
