#include "device/Resources.h"

#include <QFile>
#include <QFileInfo>
#include <QHash>
#include <QImageReader>
#include <boost/json.hpp>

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

static QByteArray read(const QString &name)
{
    QFile file(name);
    return !name.isNull() && file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

static QList<Sprite> readSprites(const QString &path)
{
    const QString file = findPicture(path);
    if (file.isNull())
        return {};
    const QSizeF size = QImageReader(file).size();
    const Sprite whole{QFileInfo(file).completeBaseName(), QUrl("qrc" + file), size, {{}, size}};

    const QByteArray frames = read(find("pictures/" + path, {".json"}));
    if (frames.isEmpty())
        return {whole};
    const auto list = boost::json::parse({frames.data(), size_t(frames.size())});
    QList<Sprite> sprites;
    for (const auto &[name, value] : list.as_object()) {
        const auto &array = value.as_array();
        const auto number = [&](size_t i) { return array.at(i).to_number<double>(); };
        auto &sprite = sprites.emplaceBack(whole);
        sprite.name = QString::fromUtf8(name.data(), qsizetype(name.size()));
        sprite.frame = {number(0), number(1), number(2), number(3)};
        if (array.size() > 4)
            sprite.pivot = {number(4), number(5)};
    }
    return sprites;
}

bool Resources::Exists(const QString &path)
{
    return !findText(path).isNull() || !findPicture(path).isNull() ||
           !find("templates/" + path, {".qml"}).isNull();
}

template<> QList<Sprite> Resources::LoadAll(const QString &path)
{
    // Lists ask for the same few icons in every row, and measuring a picture means parsing it.
    static QHash<QString, QList<Sprite>> known;
    const auto it = known.constFind(path);
    return it != known.cend() ? *it : *known.insert(path, readSprites(path));
}

template<> Sprite Resources::Load(const QString &path) { return LoadAll<Sprite>(path).value(0); }

template<> QString Resources::Load(const QString &path)
{
    const QString file = findText(path);
    return file.isNull() ? QString() : QString::fromUtf8(read(file));
}
