#pragma once

#include <QStringList>

// The folders in which photos wait until they are sent. Records in the outbox contain the paths of these
// photos: DB_NewData keeps them valid if the data folder moves, and PhotoFiles, which inherits these
// functions, deletes the photos that are no longer needed. A further folder only needs a function and its
// name in names().
class PhotoFolders {
public:
    static QString newPosts() { return pathOf(s_newPosts); } // for photos of forms
    static QString replies() { return pathOf(s_replies); }   // for photos of messages

    static QStringList names() { return {s_newPosts, s_replies}; } // relative to MainSetting::TempPath()
    static QStringList all();                                      // their paths

private:
    static QString pathOf(const QString &name);

    static inline const QString s_newPosts = "Repair/new_post/", s_replies = "Repair/message/";
};
