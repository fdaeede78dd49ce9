#pragma once

#include <QStringList>

// The regions of both home scenes. Their names are the keys of their texts and tabs and, with the prefix
// "New_", of their icons.
enum class RegionEnum_all { 修繕, 養護巡檢, 盤點, 資產設備, BIM, Scan, 財產, 財產盤點, 耗材, 耗材盤點 };

inline QString NameOf(RegionEnum_all Region)
{
    static const QStringList names{"修繕", "養護巡檢", "盤點",     "資產設備", "BIM",
                                   "Scan", "財產",     "財產盤點", "耗材",     "耗材盤點"};
    return names.at(int(Region));
}
