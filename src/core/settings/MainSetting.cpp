/*
 * Supplies addresses, folders and default materials, and clears folders. Addresses are put
 * together from Deployment::current() at each call, so they follow a newly loaded deployment.
 * Local folders lie below LocalDataPath, where a community's folder is named "C" and its id.
 * TempPath() remembers its folder in s_tempPath, which ClearTempFolder() uses.
 */
#include "core/settings/MainSetting.h"

#include "core/meshes/Material.h"
#include "core/settings/Deployment.h"
#include "core/tools/CurrentCommunity.h"
#include "core/tools/Debug2.h"
#include "core/tools/mPath.h"
#include "platform/data/Reflect.h"
#include "platform/data/WholeFile.h"

#include <QDir>

#include <filesystem>

REFLECT(MainSetting)

static QString s_tempPath;

// Gives "12/Meshes" for community 12, with the platform's separator. LocalDataPath isn't part of
// it, because the result is a key prefix and not a folder.
static QString companyStore(const QString &name)
{
    return QString::number(CurrentCommunity::id()) + QDir::separator() + name;
}

static QString created(const QString &folder)
{
    WholeFile::createFolder(folder);
    return folder;
}

const QColor MainSetting::GlowColor = Material::glow;

QString MainSetting::Remote_Server() { return Deployment::current().portal; }

QString MainSetting::CompKey() { return Deployment::current().component_key; }

// Created at the first call and then shared, so a change to the material affects all its users.
const std::shared_ptr<Material> &MainSetting::DefaultWallMaterial()
{
    static const auto material = Tovrin::Utility::CreateColorMaterial(QColor(200, 200, 200), "Standard");
    return material;
}

const std::shared_ptr<Material> &MainSetting::DefaultMEPMaterial()
{
    static const auto material = Tovrin::Utility::CreateColorMaterial(QColor(180, 255, 180), "Standard");
    return material;
}

QString MainSetting::Remote_Server_Yii_rsc() { return mPath::Combine(Remote_Server(), Remote_Yii_rsc); }

QString MainSetting::Remote_Server_Yii_ast() { return mPath::Combine(Remote_Server(), Remote_Yii_ast); }

QString MainSetting::Remote_Server_CompYii() { return mPath::Combine(Remote_Server(), Remote_CompYii); }

QString MainSetting::Remote_FileServerPath() { return Deployment::current().file_server; }

QString MainSetting::Remote_MapFilePath() { return mPath::Combine(Remote_FileServerPath(), QString("data")); }

// Only builds the path, so asking about a community doesn't create a folder that
// StoredCommunities() would then list.
QString MainSetting::LocalDataPath_Company(int community)
{
    return mPath::Combine(LocalDataPath, "C" + QString::number(community));
}

QList<int> MainSetting::StoredCommunities()
{
    QList<int> communities;
    // The pattern also admits names such as "Cache". The conversion of the rest decides: "C12"
    // gives 12, "Cache" is skipped.
    for (const QString &folder : QDir(LocalDataPath).entryList({"C*"}, QDir::Dirs)) {
        bool isNumber = false;
        if (const int id = folder.mid(1).toInt(&isNumber); isNumber)
            communities << id;
    }
    return communities;
}

QString MainSetting::LocalDataPath_Company()
{
    return created(LocalDataPath_Company(CurrentCommunity::id()));
}

QString MainSetting::LocalDataPath_Company_Extras() { return companyStore("Extras"); }

QString MainSetting::LocalDataPath_Company_Props() { return companyStore("Props"); }

QString MainSetting::LocalDataPath_Company_Meshes() { return companyStore("Meshes"); }

QString MainSetting::TempPath()
{
    const QString path = mPath::Combine(LocalDataPath, QString("temp"));
    // Creates the folder at the first call and again when LocalDataPath has changed. ClearFolder()
    // keeps the folder itself, so the remembered path stays usable after clearing.
    if (s_tempPath != path)
        s_tempPath = created(path);
    return s_tempPath;
}

void MainSetting::ClearFolder(const QString &folder)
{
    namespace fs = std::filesystem;
    const fs::path path = folder.toStdString();
    // The path is empty if ClearTempFolder() runs before TempPath() was ever called.
    if (folder.isEmpty() || !fs::exists(path))
        return;
    Debug2::Log("ClearFolder:" + folder);
    // The entries are collected before anything is deleted, because it is unspecified whether a
    // running directory_iterator notices changes to its folder.
    std::vector<fs::path> folders;
    std::vector<fs::path> files;
    // is_directory() follows symbolic links. A link to a folder is therefore put with the files,
    // so that only the link is removed and its target stays.
    for (const fs::directory_entry &entry : fs::directory_iterator(path))
        (entry.is_directory() && !entry.is_symlink() ? folders : files).push_back(entry.path());
    // This overload and remove() below throw on failure, which leaves the remaining entries in
    // place.
    for (const fs::path &each : folders)
        fs::remove_all(each);
    for (const fs::path &each : files)
        fs::remove(each);
}

void MainSetting::ClearTempFolder() { ClearFolder(s_tempPath); }

void Tovrin::Utility::AdjustMEPMaterialFade(float min, float max)
{
    // Changes the shared default material, so the distances apply to whatever uses it.
    auto &floats = MainSetting::DefaultMEPMaterial()->floats;
    floats["_MinVisDistance"] = min;
    floats["_MaxVisDistance"] = max;
}
