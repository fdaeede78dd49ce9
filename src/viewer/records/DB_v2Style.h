#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

#include <functional>
#include <memory>
#include <optional>

struct J_v2Material;
struct Material;

// The look of a surface.
struct DB_v2Style : TableMarkers {
    RECORD(DB_v2Style)
    FIELD(int, pindex, PrimaryKey{}); // J_v2MeshInstance::MeshI::MaterialElementId
    FIELD(quint8, R);
    FIELD(quint8, G);
    FIELD(quint8, B);
    FIELD(quint8, A);
    FIELD(QString, images); // JSON object of files by purpose

    static std::optional<DB_v2Style> of(const J_v2Material &material); // nullopt if its colour is invalid

    static constexpr int PictureSide = 512; // pixels of a texture
    QStringList pictures() const;           // its files; the first one is shown
    // `path` returns the path of a file.
    std::shared_ptr<Material> ToMaterial(const std::function<QString(const QString &)> &path) const;
};
