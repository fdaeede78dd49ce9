#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

#include <memory>

// Markers of a settings class. Without the first its file is named after the class.
struct Setting_FileNameAttribute {
    QString Name;
};
struct Setting_UseEncryptAttribute {};
struct Setting_LocalDataPathAttribute {
    QString Path; // in place of the persistent data folder
};

// The base of every record that is kept as one JSON file. The app's are loaded at the first use of any of
// them, and all are saved whenever the app pauses and when it quits.
class SettingFile {
public:
    virtual ~SettingFile() = default;

    // The persistent data folder; set and created before the first use.
    static inline QString LocalDataPath = ".";

    static inline OrderedMap<const RecordType *, std::shared_ptr<SettingFile>> SettingFiles;

    // The one shared instance.
    template<class T> static T &Setting()
    {
        start();
        std::shared_ptr<SettingFile> &file = SettingFiles[&recordType<T>()];
        if (!file) {
            file = std::make_shared<T>();
            file->Load();
        }
        return static_cast<T &>(*file);
    }

    bool Load();
    bool Save() const;
    virtual void SaveBeside() const { Save(); } // what it holds now, while frames go on

protected:
    virtual const RecordType &type() const = 0;

private:
    static void start();
    QString path() const;
    bool isEncrypted() const { return type().marker<Setting_UseEncryptAttribute>(); }
};
