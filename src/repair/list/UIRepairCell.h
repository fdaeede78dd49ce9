#pragma once

#include "platform/input/Button.h"
#include "platform/time/Task.h"
#include "shell/lists/UIPageLoopRepair.h"

#include <QImage>

// The card of a repair report: a photo with the report's state, its title and who sent it.
class UIRepairCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(Node *photo MEMBER Photo)
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *summary MEMBER ContentTXT)
    Q_PROPERTY(Node *tag MEMBER m_tag)
    Q_PROPERTY(Node *state MEMBER StatusTXT)
    Q_PROPERTY(StatusEnum status READ Status NOTIFY statusChanged)

public:
    enum StatusEnum { Loading, Noimage, HasPhoto, Disconnected }; // of the photo
    Q_ENUM(StatusEnum)

    static UIRepairCell *Load() { return UIBase::Load<UIRepairCell>(); }

    void UpdateData(const std::any &Data) override;
    StatusEnum Status() const { return m_status; }

signals:
    void statusChanged();

protected:
    void onCreate() override;

private:
    void SetStatus(StatusEnum status);
    void loadPhoto(const QString &URL);

    StatusEnum m_status = Loading;
    std::function<void()> OnClick;
    std::shared_ptr<QImage> Tex2D;
    TaskHandle LoadTask;
    Node *Photo = nullptr;
    Node *TitleTXT = nullptr;
    Node *ContentTXT = nullptr;
    Node *m_tag = nullptr; // in the state's colour
    Node *StatusTXT = nullptr;
};
