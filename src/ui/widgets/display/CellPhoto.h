#pragma once

#include <QObject> // must be first: moc fails if a file begins with <coroutine>

#include "platform/time/Task.h"
#include "platform/tree/Component.h"

#include <QImage>

class Node;

// The photo in the cell of a list, which is replaced when the list scrolls. Its template is PhotoWell.
class CellPhoto : public Component {
    Q_OBJECT
    Q_PROPERTY(QString folder MEMBER m_folder)
    Q_PROPERTY(Node *photo MEMBER m_photo)
    Q_PROPERTY(StatusEnum status READ Status NOTIFY statusChanged)

public:
    enum StatusEnum { Loading, Noimage, HasPhoto, Disconnected };
    Q_ENUM(StatusEnum)

    void Show(const QString &URL); // empty if there is none
    StatusEnum Status() const { return m_status; }

signals:
    void statusChanged();

private:
    void SetStatus(StatusEnum status);

    QString m_folder; // folder of the cache, in the temporary folder
    Node *m_photo = nullptr;
    QString m_url;
    StatusEnum m_status = Noimage;
    std::shared_ptr<QImage> Tex2D;
    TaskHandle LoadTask;
};
