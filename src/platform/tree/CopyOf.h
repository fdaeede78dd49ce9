#pragma once

#include <QList>

// For loops whose body may change the list:
//     for (Node *child : copyOf(m_children))
// A loop over `QList(m_children)` would copy all elements, because only constant lists share them.
template<class T> const QList<T> copyOf(const QList<T> &list) { return list; }
