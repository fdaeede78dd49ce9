#pragma once

#include <QString>

// Where a community's model lies. A new one is made beside it and takes its place as a whole: whenever the
// process dies, one of them is there and complete.
class ModelFolder {
public:
    explicit ModelFolder(const QString &community); // its data folder
    static ModelFolder ofCommunity();               // the current one

    const QString path; // the model
    const QString next; // the one that is being made

    bool open() const;    // finishes a replacement that was cut short, and makes the folder
    bool begin() const;   // makes the next one, empty
    bool replace() const; // the next one is the model now; what is in it must be safe on the disk
    bool remove() const;  // false if something is left
    bool forgetNext() const;

    static bool flush(const QString &folder); // waits until the disk has it; not for the main thread

private:
    const QString m_last; // until it is deleted
};
