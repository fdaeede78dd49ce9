/*
 * A page made for one URL, which loads its photo on start and opens it larger on a tap.
 */
#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// One page of the swipe viewer.
class UIPhoto : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *photo MEMBER m_photo)
    Q_PROPERTY(Node *failed MEMBER m_failed)

public:
    static UIPhoto *Load(const QString &URL);

protected:
    void onStart() override;

private:
    QString URL;
    // Shared with the loading task, which puts the picture here.
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>();
    Node *m_photo = nullptr;
    Node *m_failed = nullptr;
};
