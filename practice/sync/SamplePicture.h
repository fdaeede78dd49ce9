#pragma once

#include <QByteArray>
#include <QString>

// The pictures of the sample data. The subjects are listed in sample/words.json.
struct SamplePicture {
    // Returns a small JPEG, or a PDF for the subject "Document". The same seed gives the same bytes.
    static QByteArray draw(const QString &subject, size_t seed);
};
