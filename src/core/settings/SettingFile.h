#pragma once

#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

#include <memory>

// Markers of a settings class. By default the file is named after the class.
struct Setting_FileNameAttribute {
    QString Name;
};
struct Setting_UseEncryptAttribute {};
struct Setting_LocalDataPathAttribute {
    QString Path; // instead of the persistent data folder
};

// The base of settings, each of which is a JSON file. All of them are loaded at the first use of any, and
// saved when the app is paused or quits. Those of the device are also saved after each change: see
// SaveChanges(). Code that changes those of the user calls SaveBeside().
class SettingFile {
public:
    virtual ~SettingFile() = default;

    // The persistent data folder; set and created before the first use.
    static inline QString LocalDataPath = ".";

    // Set to false while the files must stay as they are, for example because their key is unknown.
    static inline bool MaySave = true;

    static inline OrderedMap<const RecordType *, std::shared_ptr<SettingFile>> SettingFiles;

    // The shared instance.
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
    // Saves the current state in a background thread, as it takes half a second with thousands of residents.
    void SaveBeside() const;
    static void WaitForWriters();

    // Saves the settings of the device if any of them has changed since the last call.
    static void SaveChanges();

protected:
    virtual const RecordType &type() const = 0;
    virtual std::shared_ptr<const SettingFile> copy() const = 0;

private:
    static void start();
    QString path() const;
    bool isEncrypted() const { return type().marker<Setting_UseEncryptAttribute>(); }
};
