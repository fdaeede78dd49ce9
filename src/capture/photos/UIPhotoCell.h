#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

#include <QImage>

// A place for a photo in a strip. If it is editable, the user can take, replace and delete the photo and
// write a note. The form is notified of each change and stores the files.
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
        int Index = 0; // index of the place in the form
        // Addresses of a stored photo or the path of a pending one. Both are empty without a photo.
        QString URLThumb = {};
        QString URLFullSize = {};
        QString Note = {};
        QString NoteName = {};  // initial text of the note's button; "[[留言]]" if empty
        bool Duplicate = false; // marked, because other records show the same photo
        bool Waits = false;     // marked, because the photo is pending until a place gets free
    };
    struct Change {
        int Index = 0;
        QByteArray JPEG = {}; // null after the photo was deleted; the shown picture if only the note changed
        bool Changed = false;
        QString Note = {};
    };
    // If it throws, the change is undone and the user is notified.
    using Handler = std::function<void(const Change &)>;

    static UIPhotoCell *Load(const Photo &Pic, bool CanEdit = true, Handler OnChanged = {},
                             bool CanNote = false);

    Handler OnChanged;
    int Index() const { return Pic.Index; }
    bool CanNote() const { return NoteBTN->node()->active(); }
    bool NoImage() const { return m_now.shows == Nothing; }
    bool Changed() const { return m_now.changed; }
    QString Note() const { return m_now.note; }
    Change GetPIC(); // the current state as a change

signals:
    void shown(); // for the template

protected:
    void onStart() override;

private:
    enum Shows { Nothing, Stored, New };
    struct State {
        Shows shows = Nothing;
        QImage picture = {}; // null if a stored photo isn't available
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
    bool change(State next); // false if the form couldn't store it
    void show();

    Photo Pic;
    bool m_canEdit = true;
    bool m_loading = false;
    State m_now;
    std::shared_ptr<QImage> Tex2D = std::make_shared<QImage>(); // picture that is being loaded
    Button *BoxBTN = nullptr;
    Button *PhotoBTN = nullptr;
    Button *CloseBTN = nullptr;
    Button *NewPicBTN = nullptr;
    Button *NoteBTN = nullptr;
    Node *m_noteText = nullptr;
    Node *DuplicateGO = nullptr;
};
