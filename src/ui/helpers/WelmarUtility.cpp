/*
 * Provides helpers for canvases, child nodes, files and e-mail addresses. The functions for files
 * build on each other: SaveToFileJPG() encodes with ToJPG() and hands the bytes to SaveToFile(),
 * which has CheckPath() create the folders before it writes.
 */
#include "ui/helpers/WelmarUtility.h"

#include "core/StaysAbove.h"
#include "core/tools/Debug2.h"
#include "platform/data/UUID.h"
#include "platform/data/WholeFile.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/CopyOf.h"
#include "platform/tree/Living.h"

#include <QBuffer>
#include <QDir>
#include <QRegularExpression>
#include <QSet>

#include <stdexcept>

void Welmar::Utility::SetToUpper(Canvas *canvas)
{
    constexpr int ceiling = 400;
    int highest = 0;
    for (const auto &other : Living::active<Canvas>()) {
        if (other != canvas && !other->node()->component<StaysAbove>())
            highest = std::max(highest, other->sortingOrder());
    }
    // If the highest other canvas has 7, this one gets 8. From 400 upwards the result stays 400.
    canvas->setSortingOrder(std::min(highest + 1, ceiling));
    canvas->node()->setSiblingIndex(std::numeric_limits<int>::max());
}

void Welmar::Utility::DestroyAllChild(Node *node)
{
    for (Node *child : node->children())
        child->destroy();
}

void Welmar::Utility::DestroyImmediateAllChild(Node *node)
{
    // The loop needs a copy, because destroyNow() acts at once and can change the list of children
    // meanwhile.
    for (Node *child : copyOf(node->children()))
        child->destroyNow();
}

void Welmar::Utility::CheckPath(const QString &_Path)
{
    // For "a/b/c.jpg" this is "a/b". Without a slash, left(-1) returns the whole string, so parent
    // == _Path ends the recursion.
    const QString parent = _Path.left(_Path.lastIndexOf('/'));
    if (parent.isEmpty() || parent == _Path || QDir(parent).exists())
        return;
    CheckPath(parent);
    if (!WholeFile::createFolder(parent))
        throw std::runtime_error("The folder " + parent.toStdString() + " can't be made.");
    Debug2::Log("Parent: " + parent);
}

void Welmar::Utility::SaveToFile(const QByteArray &bytes, const QString &Path)
{
    CheckPath(Path);
    QString error;
    if (!WholeFile::write(Path, bytes, &error))
        throw std::runtime_error((Path + " can't be saved: " + error).toStdString());
}

QByteArray Welmar::Utility::ToJPG(const QImage &Tex)
{
    constexpr int quality = 75;
    QBuffer encoded;
    Tex.save(&encoded, "JPG", quality);
    return encoded.data();
}

void Welmar::Utility::SaveToFileJPG(const QImage &Tex, const QString &Path)
{
    const QByteArray encoded = ToJPG(Tex);
    // Checked before anything is written, so a null picture can't replace an existing file with an
    // empty one.
    if (encoded.isEmpty())
        throw std::runtime_error("There is no picture to save as " + Path.toStdString());
    SaveToFile(encoded, Path);
}

QString Welmar::Utility::GenerateGUID(const QString &FolderPath)
{
    // The added slash makes the folder itself the parent, so it is created as well.
    CheckPath(FolderPath + '/');
    QSet<QString> names;
    // Names are compared without their last extension: "x.jpg" also rules out "x" for a new
    // "x.png".
    for (const QFileInfo &entry : QDir(FolderPath).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot))
        names << entry.completeBaseName();
    QString name;
    do
        name = newUUID();
    while (names.contains(name));
    return name;
}

bool Welmar::Utility::IsEmail(const QString &emailaddress)
{
    static const QRegularExpression pattern(
        R"(^(([^<>()\[\]\.,;:\s@\"]+(\.[^<>()\[\]\.,;:\s@\"]+)*)|(\".+\"))@)"
        R"((([^<>()[\]\.,;:\s@\"]+\.)+[^<>()[\]\.,;:\s@\"]{2,})$)",
        QRegularExpression::UseUnicodePropertiesOption);
    // Spaces around the address are accepted here, so a caller that goes on to use it has to trim
    // it itself.
    return pattern.match(emailaddress.trimmed()).hasMatch();
}
