/*
 * Finds texts, pictures and templates by a path without extension. Texts and pictures come from
 * the resources compiled into the program, nodes from Templates. A picture becomes one sprite, or
 * several if a JSON file of the same name under pictures/ lists its frames.
 */
#include "device/Resources.h"

#include "data/JsonReader.h"
#include "data/WholeFile.h"
#include "tree/Templates.h"

#include <QDebug>
#include <QFile>
#include <QFileInfo>
#include <QHash>
#include <QImageReader>

// The first extension that exists wins, so a .json text hides a .txt of the same name.
static QString find(const QString &path, std::initializer_list<const char *> extensions)
{
    for (const auto extension : extensions)
        if (const QString file = ":/" + path + extension; QFile::exists(file))
            return file;
    return {};
}

static QString findText(const QString &path) { return find("text/" + path, {".json", ".txt"}); }

static QString findPicture(const QString &path)
{
    return find(path.startsWith("_svg/") ? path : "pictures/" + path, {".svg", ".png", ".jpg"});
}

static QList<Sprite> readSprites(const QString &path)
{
    const QString file = findPicture(path);
    if (file.isNull())
        return {};
    const QSizeF size = QImageReader(file).size();
    const Sprite whole{QFileInfo(file).completeBaseName(), QUrl("qrc" + file), size, {{}, size}};

    const QString list = find("pictures/" + path, {".json"});
    if (list.isNull())
        return {whole};
    TextMap<QList<double>> frames;
    JsonReader reader(JsonReader::Records);
    if (!reader.read(WholeFile::read(list).value_or(QByteArray()), frames))
        qCritical().noquote() << "Sheet" << path << "is broken:" << reader.errors().join(' ');
    QList<Sprite> sprites;
    for (const auto &[name, numbers] : frames) {
        auto &sprite = sprites.emplaceBack(whole);
        sprite.name = name;
        // The numbers are the x, y, width and height of the frame, then optionally the pivot.
        // Missing ones count as 0.
        sprite.frame = {numbers.value(0), numbers.value(1), numbers.value(2), numbers.value(3)};
        if (numbers.size() > 4)
            sprite.pivot = {numbers.value(4), numbers.value(5)};
    }
    return sprites;
}

bool Resources::Exists(const QString &path)
{
    return !findText(path).isNull() || !findPicture(path).isNull() || Templates::exists(path);
}

template<> QList<Sprite> Resources::LoadAll(const QString &path)
{
    // Lists ask for the same few icons in every row, and measuring a picture means parsing it.
    static QHash<QString, QList<Sprite>> known;
    // Paths without a picture are remembered too, as empty lists. The cache has no lock and is
    // never emptied.
    const auto it = known.constFind(path);
    return it != known.cend() ? *it : *known.insert(path, readSprites(path));
}

// Gives the first frame of a sheet, or a default Sprite if there is no picture.
template<> Sprite Resources::Load(const QString &path) { return LoadAll<Sprite>(path).value(0); }

template<> QString Resources::Load(const QString &path)
{
    const QString file = findText(path);
    return file.isNull() ? QString() : QString::fromUtf8(WholeFile::read(file).value_or(QByteArray()));
}

template<> Node *Resources::Load(const QString &path) { return Templates::load(path); }
