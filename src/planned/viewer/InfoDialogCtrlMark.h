#pragma once

#include "viewer/controls/SpaceMark.h"

#include <QColor>

// A speech bubble at a point of the building. It becomes larger and more opaque as the camera approaches.
class InfoDialogCtrlMark : public SpaceMark {
    Q_OBJECT
    Q_PROPERTY(Node *room MEMBER m_room)
    Q_PROPERTY(Node *bubble MEMBER m_bubble)
    Q_PROPERTY(Node *pointer MEMBER m_pointer)
    Q_PROPERTY(Node *text MEMBER m_text)

public:
    void SetMainColor(const QColor &color); // also sets the text to white
    void SetContent(const QString &Text);
    QString GetContent() const;
    void SetTextMaxW(int TextMaxW); // in pixels of the reference phone

    void Place(const ViewCamera &camera, float LoadDistance); // call it after the camera moved

protected:
    void onCreate() override { SetTextMaxW(500); }

private:
    Node *m_room = nullptr, *m_bubble = nullptr, *m_pointer = nullptr, *m_text = nullptr;
};
