#pragma once

#include <initializer_list>

// Returns the value at the index of an adapter's GetEnum, or 0: selected(value, {Width, Height}).
template<class Selector, class Number>
Number selected(Selector selector, std::initializer_list<Number> values)
{
    const auto index = size_t(selector);
    return index < values.size() ? values.begin()[index] : Number(0);
}
