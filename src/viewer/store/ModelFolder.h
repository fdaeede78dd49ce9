#pragma once

#include <QString>

// The folder of a community's model. A new model is created beside it and replaces it atomically, so that
// there is a complete model even if the app is killed.
class ModelFolder {
public:
    explicit ModelFolder(const QString &community); // the data folder of the community
    static ModelFolder ofCommunity();               // the folder of the current community

    const QString path; // the model
    const QString next; // the new model during a download

    bool open() const;    // completes an interrupted replacement, and creates the folder if necessary
    bool begin() const;   // creates an empty folder `next`
    bool replace() const; // `next` becomes the model; call flush() before
    bool remove() const;  // false if files are left
    bool forgetNext() const;

    // Waits until all files are on the disk; not for the main thread.
    static bool flush(const QString &folder);

private:
    void discardLast() const;

    const QString m_last; // the replaced model, until it is deleted
};
