#include "core/settings/SettingFile.h"

#include "core/settings/Crypto.h"
#include "core/settings/MainSetting.h"
#include "core/settings/UserSetting.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "core/tools/mPath.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/WholeFile.h"

#include <QFileInfo>
#include <QThreadPool>

// Each file has a single thread, so that its states are written in their order.
static std::map<const RecordType *, QThreadPool> &writers()
{
    static auto *all = [] {
        qAddPostRoutine(SettingFile::WaitForWriters); // the end of the process would interrupt them
        return new std::map<const RecordType *, QThreadPool>;
    }();
    return *all;
}

void SettingFile::SaveBeside() const
{
    QThreadPool &writer = writers()[&type()];
    writer.setMaxThreadCount(1);
    writer.clear(); // drop older states that haven't been written yet
    writer.start([copy = copy()] { copy->Save(); });
}

void SettingFile::WaitForWriters()
{
    for (auto &[type, writer] : writers())
        writer.waitForDone();
}

static void saveAll()
{
    SettingFile::WaitForWriters(); // otherwise an older state could overwrite this one
    for (const auto &[type, file] : SettingFile::SettingFiles)
        file->Save();
}

// Since the last call.
static bool isChanged(const MainSetting &setting)
{
    static QByteArray last;
    const QByteArray now = JsonWriter::write(setting);
    return std::exchange(last, now) != now;
}

void SettingFile::start()
{
    static bool isStarted = false;
    if (std::exchange(isStarted, true))
        return;
    TaskHost::Instance()->_Quit.add(saveAll);
    TaskHost::Instance()->_Pause.add([](bool paused) {
        if (!paused)
            return;
        for (const auto &[type, file] : SettingFiles)
            file->SaveBeside();
    });
    Setting<MainSetting>();
    Setting<UserSetting>();
    isChanged(Setting<MainSetting>());
}

void SettingFile::SaveChanges()
{
    if (isChanged(Setting<MainSetting>()))
        Setting<MainSetting>().SaveBeside();
}

QString SettingFile::path() const
{
    const auto *folder = type().marker<Setting_LocalDataPathAttribute>();
    const auto *name = type().marker<Setting_FileNameAttribute>();
    return mPath::Combine(folder ? folder->Path : LocalDataPath, name ? name->Name : type().name);
}

bool SettingFile::Load()
{
    const QString path = this->path();
    if (!QFileInfo::exists(path)) {
        Debug2::Log("Setting File Missing, Default Used.");
        return false;
    }
    QString error;
    if (const std::optional<QByteArray> content = WholeFile::read(path, &error)) {
        try {
            JsonReader reader(JsonReader::Settings);
            if (reader.read(isEncrypted() ? Crypto::desDecryptBase64(*content) : *content, type(),
                            dynamic_cast<void *>(this))) {
                Debug2::Log("Loading Setting File From: \n" + path);
                return true;
            }
            error = reader.errors().first();
        } catch (const std::exception &exception) {
            error = exception.what();
        }
    }
    Debug2::LogWarning("Setting File Broken, Default Used. \n" + error);
    return false;
}

bool SettingFile::Save() const
{
    if (!MaySave)
        return false;
    const QString path = this->path();
    QByteArray text = JsonWriter::write(type(), dynamic_cast<const void *>(this));
    try {
        if (isEncrypted())
            text = Crypto::desEncryptBase64(text);
    } catch (const std::exception &) {
        return false;
    }
    if (!WholeFile::write(path, text))
        return false;
    Debug2::Log("Setting File Saves To: \n" + path);
    return true;
}
