/*
 * Builds the asset module's tab list from a copy of PageBase::RegionEnum_ast and names its
 * database.
 */
#include "shell/home/HomeControllerAst.h"

#include "core/signin/OAuthController.h"
#include "shell/pages/PageBase.h"
#include "storage/database/DB_TableBase_ast.h"

QList<RegionEnum_all> HomeControllerAst::regions() const
{
    QList<RegionEnum_all> regions = PageBase::RegionEnum_ast;
    // One right covers both the records and their stocktaking, so a user without "stock" loses 耗材
    // and 耗材盤點 together.
    const auto drop = [&](const QString &right, RegionEnum_all records, RegionEnum_all stocktaking) {
        if (!OAuthController::User().can("inventory", right))
            regions.removeIf([=](RegionEnum_all one) { return one == records || one == stocktaking; });
    };
    drop("property", RegionEnum_all::財產, RegionEnum_all::財產盤點);
    drop("stock", RegionEnum_all::耗材, RegionEnum_all::耗材盤點);
    return regions;
}

std::shared_ptr<Database> HomeControllerAst::database() const { return DB_TableBase_ast::I(); }
