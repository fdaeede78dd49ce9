#pragma once

#include "ui/scaling/Base.h"

class Node;

// Places its node, which contains tools, below a photo, or to its right if the screen is wider than high.
class PhotoTools : public Base {
    Q_OBJECT
    Q_PROPERTY(Node *photo MEMBER m_photo)  // gets the remaining space
    Q_PROPERTY(double shift MEMBER m_shift) // of the tools beside the photo, in points to the right

public:
    void Redraw() override;

private:
    Node *m_photo = nullptr;
    double m_shift = 0;
};
