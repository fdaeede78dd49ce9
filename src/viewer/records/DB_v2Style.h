#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

#include <functional>
#include <memory>
#include <optional>

struct J_v2Material;
struct Material;

// What a surface looks like.
struct DB_v2Style : TableMarkers {
    RECORD(DB_v2Style)
    FIELD(int, pindex, PrimaryKey{}); // J_v2MeshInstance::MeshI::MaterialElementId
    FIELD(quint8, R);
    FIELD(quint8, G);
    FIELD(quint8, B);
    FIELD(quint8, A);
    FIELD(QString, images); // JSON: files by their use

    static std::optional<DB_v2Style> of(const J_v2Material &material); // nothing if its colour is none

    static constexpr int PictureSide = 512; // pixels, as pictures are drawn
    QStringList pictures() const;           // its files; the first one is shown
    // `path` tells where a file lies.
    std::shared_ptr<Material> ToMaterial(const std::function<QString(const QString &)> &path) const;
};
