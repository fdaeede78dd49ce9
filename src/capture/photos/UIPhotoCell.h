#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// One photo of a record in a strip: stored, new, or none yet. Whoever may edit can take another one, delete
// it and write a note; the form hears of each change and keeps the files.
class UIPhotoCell : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Button *box MEMBER BoxBTN)
    Q_PROPERTY(Button *photo MEMBER PhotoBTN)
    Q_PROPERTY(Button *close MEMBER CloseBTN)
    Q_PROPERTY(Button *newPic MEMBER NewPicBTN)
    Q_PROPERTY(Button *noteBTN MEMBER NoteBTN)
    Q_PROPERTY(Node *noteText MEMBER m_noteText)
    Q_PROPERTY(Node *duplicate MEMBER DuplicateGO)
    Q_PROPERTY(bool canEdit MEMBER m_canEdit NOTIFY shown)
    Q_PROPERTY(bool noImage READ NoImage NOTIFY shown)
    Q_PROPERTY(bool missing READ missing NOTIFY shown)
    Q_PROPERTY(bool waits READ waits NOTIFY shown)
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY shown)

public:
    struct Photo {
        int Index = 0; // the form's number for this place
        // Addresses, or the path of a photo that waits to be sent. Both are empty where there is none yet.
        QString URLThumb = {};
        QString URLFullSize = {};
        QString Note = {};
        QString NoteName = {};  // what the button for the note says at first; "[[留言]]" if empty
        bool Duplicate = false; // other records show the same photo: marked until it gets another one
        bool Waits = false;     // on this device, as others filled all places: marked too
    };
    struct Change {
        int Index = 0;
        QByteArray JPEG = {}; // null: there is no photo any more. The same as before if only the note changed
        bool Changed = false;
        QString Note = {};
    };
    // An error that it raises takes the change back, and the user is told that the photo couldn't be saved.
    using Handler = std::function<void(const Change &)>;

    static UIPhotoCell *Load(const Photo &Pic, bool CanEdit = true, Handler OnChanged = {},
                             bool CanNote = false);

    Handler OnChanged;
    int Index() const { return Pic.Index; }
    bool CanNote() const { return NoteBTN->node()->active(); }
    bool NoImage() const { return m_now.shows == Nothing; }
    bool Changed() const { return m_now.changed; }
    QString Note() const { return m_now.note; }
    Change GetPIC(); // what its form is told

signals:
    void shown(); // for the template

protected:
    void onStart() override;

private:
    enum Shows { Nothing, Stored, New };
    struct State {
        Shows shows = Nothing;
        QImage picture = {}; // null while a stored one can't be had
        QByteArray JPEG = {};
        QString note = {};
        bool isShared = false;
        bool changed = false;
    };

    bool missing() const { return m_now.shows == Stored && m_now.picture.isNull(); }
    bool waits() const { return m_now.shows == Stored && Pic.Waits; }
    void OnClick_Photo() const;
    void OnClick_Close();
    void OnClick_NewPic();
    void OnClick_Note();
    void takeStored();
    bool change(State next); // false if the form refused it
    void show();

    Photo Pic;
    bool m_canEdit = true;
    bool m_loading = false;
    State m_now;
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>(); // that is being loaded
    Button *BoxBTN = nullptr;
    Button *PhotoBTN = nullptr;
    Button *CloseBTN = nullptr;
    Button *NewPicBTN = nullptr;
    Button *NoteBTN = nullptr;
    Node *m_noteText = nullptr;
    Node *DuplicateGO = nullptr;
};
