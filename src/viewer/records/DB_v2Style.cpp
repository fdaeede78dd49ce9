/*
 * Converts a received material into a style record, and a style into a material for drawing. of()
 * parses the colour and keeps the pictures as JSON text. pictures() parses that text again and
 * puts the main picture first, where ToMaterial() looks for it. Without a readable picture, the
 * colour is used instead.
 */
#include "viewer/records/DB_v2Style.h"

#include "core/meshes/Material.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"
#include "platform/graphics/PictureFile.h"
#include "viewer/records/J_v2Material.h"

REFLECT(DB_v2Style)

std::optional<DB_v2Style> DB_v2Style::of(const J_v2Material &material)
{
    // Alpha stays 255, thus opaque, if the text has only three parts.
    quint8 parts[] = {0, 0, 0, 255};
    const QStringList written = material.extra.color.split(',');
    if (written.size() < 3)
        return {};
    for (int i = 0; i < std::min<int>(4, int(written.size())); ++i) {
        bool isNumber = false;
        const uint part = written[i].trimmed().toUInt(&isNumber);
        // One bad part rejects the whole colour, even if it is the alpha: "10,20,300" gives no
        // style.
        if (!isNumber || part > 255)
            return {};
        parts[i] = quint8(part);
    }
    DB_v2Style style;
    style.pindex = material.extra.ID;
    std::tie(style.R, style.G, style.B, style.A) = std::tie(parts[0], parts[1], parts[2], parts[3]);
    if (!material.extra.images.isEmpty())
        style.images = QString::fromUtf8(JsonWriter::write(material.extra.images));
    return style;
}

QStringList DB_v2Style::pictures() const
{
    if (images.isEmpty())
        return {};
    const auto byUse = J_ServerResponseBase_Convert::ToV2<TextMap<QString>>(images);
    if (!byUse)
        return {};
    QStringList files;
    bool hasMain = false;
    for (const auto &[use, file] : *byUse) {
        // Only the first diffuse picture moves to the front; the others keep their order. If there
        // is none, the first entry of the map leads.
        const bool isMain = !hasMain && use.contains("generic_diffuse");
        files.insert(isMain ? 0 : files.size(), file);
        hasMain |= isMain;
    }
    return files;
}

std::shared_ptr<Material> DB_v2Style::ToMaterial(const std::function<QString(const QString &)> &path) const
{
    const QString shader = A == 255 ? "Legacy Shaders/Diffuse" : "Legacy Shaders/Transparent/Diffuse";
    if (const QString main = pictures().value(0); !main.isEmpty()) {
        const QImage texture = PictureFile::readInto(path(main), PictureSide);
        if (!texture.isNull()) {
            // The picture replaces the colour entirely: R, G, B and A have no effect here, so the
            // opaque shader is used even if A is below 255.
            const auto material = Tovrin::Utility::CreateColorMaterial(Qt::white, "Legacy Shaders/Diffuse");
            material->texture = texture;
            return material;
        }
    }
    return Tovrin::Utility::CreateColorMaterial(QColor(R, G, B, A), shader);
}
