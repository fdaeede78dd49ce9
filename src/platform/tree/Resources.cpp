/*
 * Looks up packed resources by path. Texts are found and read here, while pictures and templates
 * are left to Sprite and Templates, and a missing resource gives an empty value or null.
 */
#include "platform/tree/Resources.h"

#include "platform/data/WholeFile.h"
#include "platform/tree/Templates.h"

#include <QFile>

static QString findText(const QString &path)
{
    // The order decides: with both files present, the .json one is taken.
    for (const auto extension : {".json", ".txt"}) {
        if (const QString file = ":/text/" + path + extension; QFile::exists(file))
            return file;
    }
    return {};
}

bool Resources::Exists(const QString &path)
{
    return !findText(path).isNull() || !Sprite::at(path).isEmpty() || Templates::exists(path);
}

template<> QList<Sprite> Resources::LoadAll(const QString &path) { return Sprite::at(path); }

template<> Sprite Resources::Load(const QString &path) { return Sprite::at(path).value(0); }

template<> QString Resources::Load(const QString &path)
{
    const QString file = findText(path);
    return file.isNull() ? QString() : QString::fromUtf8(WholeFile::read(file).value_or(QByteArray()));
}

template<> Node *Resources::Load(const QString &path) { return Templates::load(path); }
