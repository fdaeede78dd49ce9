#pragma once

#include <QByteArray>
#include <QString>

// The pictures of the sample data. Subjects are those of sample/words.json.
struct SamplePicture {
    // A small JPEG; of a "Document" a PDF. The same seed gives the same bytes.
    static QByteArray draw(const QString &subject, size_t seed);
};
