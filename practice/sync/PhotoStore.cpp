/*
 * Finds a picture by its path, where an upload hides a sample picture, and draws the latter anew
 * on each request with a seed hashed from the path.
 */
#include "practice/sync/PhotoStore.h"

QByteArray PhotoStore::find(const QString &path) const
{
    if (const auto sent = m_sent.find(path); sent != m_sent.end())
        return *sent;
    const auto drawn = m_drawn.find(path);
    return drawn == m_drawn.end() ? QByteArray() : SamplePicture::draw(*drawn, qHash(path));
}
