#include "platform/graphics/Sprite.h"

#include "platform/data/JsonReader.h"
#include "platform/data/WholeFile.h"

#include <QDebug>
#include <QFile>
#include <QFileInfo>
#include <QHash>
#include <QImageReader>
#include <QSvgRenderer>

static QString findPicture(const QString &path)
{
    const QString file = ":/" + (path.startsWith("_svg/") ? path : "pictures/" + path);
    for (const auto extension : {".svg", ".png", ".jpg"}) {
        if (QFile::exists(file + extension))
            return file + extension;
    }
    return {};
}

static QList<Sprite> read(const QString &path)
{
    const QString file = findPicture(path);
    if (file.isNull())
        return {};
    // QImageReader would first load all of Qt's image plugins, which delays the start of the app.
    const QSizeF size = file.endsWith(".svg") ? QSvgRenderer(file).defaultSize() : QImageReader(file).size();
    const Sprite whole{QFileInfo(file).completeBaseName(), QUrl("qrc" + file), size, {{}, size}};

    const QString list = ":/pictures/" + path + ".json";
    if (!QFile::exists(list))
        return {whole};
    TextMap<QList<double>> frames;
    JsonReader reader(JsonReader::Records);
    if (!reader.read(WholeFile::read(list).value_or(QByteArray()), frames))
        qCritical().noquote() << "Sheet" << path << "is broken:" << reader.errors().join(' ');
    QList<Sprite> sprites;
    for (const auto &[name, numbers] : frames) {
        auto &sprite = sprites.emplaceBack(whole);
        sprite.name = name;
        sprite.frame = {numbers.value(0), numbers.value(1), numbers.value(2), numbers.value(3)};
        if (numbers.size() > 4)
            sprite.pivot = {numbers.value(4), numbers.value(5)};
    }
    return sprites;
}

QList<Sprite> Sprite::at(const QString &path)
{
    // Cached, because lists use the same icons in every row, and a file must be parsed to know its size.
    static QHash<QString, QList<Sprite>> known;
    const auto it = known.constFind(path);
    return it != known.cend() ? *it : *known.insert(path, read(path));
}
