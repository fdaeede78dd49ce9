/*
 * Checks the views of assets and consumables: how they compare, where their photos are found,
 * which count of an item is the newest, and how lists are grouped and split into pages. Tests that
 * need a database create their own Community at the start, and fill its tables with
 * Community::store() as if the rows had come from the server. Records that should still wait to be
 * sent go through db_inter::Save() instead. The results are then read through the views or through
 * DB_Asset_Aggregate, whose pages lines() turns into short texts that are easy to compare.
 */
#include "Community.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"

#include <QtTest>

namespace {

// The last argument goes to m3, which decides whether the asset is due in March. With 0, the asset
// appears in neither list of a stocktaking in March, even if it was counted then.
DB_Asset asset(int id, const QString &name, const QString &type, int march)
{
    DB_Asset asset;
    asset.id = id;
    asset.product_name = name;
    asset.type_id = type;
    asset.m3 = march;
    return asset;
}

// The groups of a page with the keys of their assets: "lamp|2|: 1 3". "none" if there is no list.
QStringList lines(const DB_Asset_Aggregate &page)
{
    if (!page.Aggregate)
        return {"none"};
    // A page without any groups gives an empty list, so that the tests can tell it from a missing
    // list, which gives "none".
    QStringList lines;
    for (const auto &[group, assets] : *page.Aggregate) {
        lines.append(group.Hash + u':');
        for (const auto &asset : assets)
            lines.last() += u' ' + QString::number(asset->Asset->id);
    }
    return lines;
}

} // namespace

class tst_StockViews : public QObject {
    Q_OBJECT

private slots:
    void viewsOfTheSameItemAreEqual()
    {
        // Both records have id 4, but only one has a name, and their views get different dates.
        // They must still be equal, because the id alone decides.
        const auto lamps = std::make_shared<DB_Consumable>(), moreLamps = std::make_shared<DB_Consumable>();
        lamps->id = moreLamps->id = 4;
        moreLamps->product_name = "lamp";
        const auto fans = std::make_shared<DB_Consumable>();
        // With 4 and 11, the order shows that ids are compared as numbers: as texts, "11" would
        // come before "4". The assets 9 and 10 below do the same.
        fans->id = 11;
        const inter_DB_Consumable old(lamps), now(moreLamps, DateTime2(DateTime(2024, 3, 5))), other(fans);
        QVERIFY(old == now && old != other && now < other && other > old);
        const inter_DB_Asset lamp(std::make_shared<DB_Asset>(asset(9, "lamp", "1", 0))),
            renamed(std::make_shared<DB_Asset>(asset(9, "LED", "2", 1)), DateTime(2024, 3, 5)),
            fan(std::make_shared<DB_Asset>(asset(10, "lamp", "1", 0)));
        QVERIFY(lamp == renamed && lamp != fan && renamed < fan && fan > lamp);
    }

    void addressesOfPhotos()
    {
        Community community;
        const QString server = MainSetting::Remote_Server();
        // This is a reference to the settings themselves, so that the changes below take effect in
        // the views without being saved.
        UserSetting &signIn = SettingFile::Setting<UserSetting>();
        signIn.User.company_id = 30;
        // A path that begins with slashes already names its folder on the server, so only the
        // slashes are dropped. The bare file name in the next check gets the whole folder for
        // photos of assets.
        QCOMPARE(inter_DB_Asset::AssetPicturePath("//datadisk/a.jpg"), server + "datadisk/a.jpg");
        QCOMPARE(inter_DB_Asset::AssetPicturePath("a.jpg"),
                 server + "datadisk/inventory_file/12/property/a.jpg");
        // From here on, the folder is built from the sign-in: COMID 0 selects "company", and
        // company_id adds 30. Above, company_id had the same value but wasn't part of the address.
        OAuthController::homeType = OAuthController::AST;
        signIn.AST_COMs = {{0, "company"}};
        signIn.COMID = 0;
        QCOMPARE(inter_DB_Consumable::ConsumablePicturePath("/a.jpg"),
                 server + "datadisk/inventory_file/company/30/product/a.jpg");
    }

    void aNewPhotoChangesItsItem()
    {
        Community community;
        DB_Consumable lamp;
        lamp.id = 4;
        lamp.UUID = "lamp";
        Community::store<DB_Consumable>({lamp});
        // This view keeps the record as it is now. The row is stored again further down with a
        // colleague's changes, so that the deletion starts from an outdated view.
        const auto view = inter_DB_Consumable::GetById(4);
        QVERIFY(view->GetFacilityPics().isEmpty());
        view->UploadFacilityPic(1, "jpeg");
        // A photo is named after the MD5 hash of its bytes, here the four letters "jpeg", so the
        // expected name can be computed without asking the view.
        const QString name = QCryptographicHash::hash("jpeg", QCryptographicHash::Md5).toHex() + ".jpg";
        QCOMPARE(WaitingPhotos::read(view->GetFacilityPics()[0].full), "jpeg");
        // The row gets the photo's name after the upload, because the server may reject the photo.
        QCOMPARE(inter_DB_Consumable::GetById(4)->Consumable->product_photo, QString());
        const auto waiting = DB_TableBase_ast::I()->GetNewDataItems<DB_Asset_Pic_NewPost>();
        QCOMPARE(waiting.size(), 1);
        QCOMPARE(waiting[0]->folder + waiting[0]->filename, "product" + name);
        QCOMPARE(waiting[0]->item, 4);
        // This stands for a download after the upload: the row now has the name of the photo, and
        // a remark that the view above doesn't know.
        lamp.remark = "a colleague's";
        lamp.product_photo = name;
        Community::store<DB_Consumable>({lamp});
        view->DeleteFacilityPic(1);
        QCOMPARE(inter_DB_Consumable::GetById(4)->Consumable->product_photo, "");
        QCOMPARE(DB_TableBase_ast::I()->GetNewDataItems<DB_Consumable>()[0]->remark, "a colleague's");
        QVERIFY(view->GetFacilityPics().isEmpty());
        // The one entry left is the edited row, which was read two lines above. The entry for the
        // photo has gone with the photo, so that it can't be uploaded after its deletion.
        QCOMPARE(DB_TableBase_ast::I()->GetItemsExecuteScalar<DB_NewData>(), 1);

        // The consumable has no name, so the second pair of colour tags stays empty, but the tags
        // and the space after them are still written.
        view->Consumable->product_id = "P1";
        QCOMPARE(view->GetDisplayName2(true, true, true).text,
                 "<color=#666666>P1 </color><color=#29a0d7></color> ");
    }

    // The list of a consumable's stock changes begins with the unsent ones, followed by the newest.
    void changesOfAStock()
    {
        Community community;
        DB_Consumable lamp;
        lamp.id = 4;
        QList<DB_Consumable_Inventory_Log> stored(3);
        for (int i = 0; i < 3; ++i) {
            stored[i].log_id = i + 1;
            // The changes 1 and 3 belong to consumable 4, and change 2 belongs to consumable 5,
            // which must not show up in the list.
            stored[i].prod_id = i == 1 ? 5 : 4;
            stored[i].remark = "stored " + QString::number(i + 1);
        }
        Community::store(stored);
        // The first element is written as std::pair, because the type of the list is deduced from
        // it. The elements in bare braces have no type of their own.
        for (const auto &[consumable, remark] : {std::pair(4, "first"), {5, "of another"}, {4, "last"}}) {
            DB_Consumable_Inventory_Log change;
            change.prod_id = consumable;
            change.remark = remark;
            db_inter::Save(change);
        }
        QStringList remarks;
        for (const auto &change : db_inter::Get_Alltime_Inventory_Log(lamp))
            remarks << change->remark;
        QCOMPARE(remarks, QStringList({"last", "first", "stored 3", "stored 1"}));
    }

    void countsOfAnAsset()
    {
        Community community;
        QList<DB_Asset_Inventory_Record> counts(3);
        for (int i = 0; i < 3; ++i) {
            counts[i].id = i + 1;
            counts[i].prop_id = 9;
            counts[i].year = 2024;
            // Count 1 is from April, and the counts 2 and 3 are from March. A view for 5 March
            // therefore has two counts, and the newest is 3.
            counts[i].month = i ? 3 : 4;
        }
        Community::store(counts);
        const auto asset = std::make_shared<DB_Asset>();
        asset->id = 9;
        inter_DB_Asset view(asset, DateTime(2024, 3, 5));
        QCOMPARE(view.Inventory_Checks().size(), 2);
        QCOMPARE(view.Inventory_Check()->id, 3);
        QCOMPARE(view.Alltime_Inventory_Checks().size(), 3);
        // The counts are handed to another view in reversed order. It must still choose 3, so the
        // newest count can't simply be the first or last of the list.
        std::ranges::reverse(view.Inventory_Checks());
        QCOMPARE(inter_DB_Asset(asset, DateTime2(), view.Inventory_Checks()).Inventory_Check()->id, 3);
    }

    void assetsByName()
    {
        Community community;
        int total;
        // The page size of 1 refers to names, not to groups or assets: page 2 has both groups of
        // "lamp", one for each type. The total of 2 at the end counts the names in the same way.
        const auto page = [&total](int page) {
            return lines(DB_Asset_Aggregate::Aggregate_By_Assets({}, page, 1, total));
        };
        QCOMPARE(page(1), QStringList({"none"}));
        Community::store<DB_Asset>({asset(1, "lamp", "2", 0), asset(2, "lamp", "1", 0),
                                    asset(3, "lamp", "2", 0), asset(4, QString(), "1", 0),
                                    asset(5, "", "1", 0)});
        // A missing name and an empty one belong to the same group.
        QCOMPARE(page(1), QStringList({"|1|: 4 5"}));
        QCOMPARE(page(2), QStringList({"lamp|2|: 1 3", "lamp|1|: 2"}));
        QCOMPARE(page(3), QStringList());
        QCOMPARE(total, 2);
    }

    void anAssetIsCountedOnceAYear()
    {
        Community community;
        Community::store<DB_Asset>(
            {asset(1, "lamp", "1", 1), asset(2, "lamp", "1", 1), asset(3, "fan", "1", 0)});
        QList<DB_Asset_Inventory_Record> counts(3);
        for (int i = 0; i < 3; ++i) {
            counts[i].id = i + 1;
            // Count 1 belongs to the fan, which isn't due in March. The counts 2 and 3 both belong
            // to asset 1, which must still be listed once, with count 3 as its newest.
            counts[i].prop_id = i ? 1 : 3;
            counts[i].year = 2024;
            counts[i].month = 3;
        }
        Community::store(counts);
        int total;
        const auto page = [&total](int year, bool Uncompleted) {
            return DB_Asset_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime(year, 3, 5)), {}, 1, 12,
                                                              total, Uncompleted);
        };
        QCOMPARE(lines(page(2024, true)), QStringList({"lamp|1|: 2"}));
        QCOMPARE(lines(page(2024, false)), QStringList({"lamp|1|: 1"}));
        QCOMPARE(page(2024, false).Aggregate->begin()->value[0]->Inventory_Check()->id, 3);
        // Counts of 2024 don't matter in 2025, so both lamps are due again.
        QCOMPARE(lines(page(2025, true)), QStringList({"lamp|1|: 1 2"}));
        QCOMPARE(lines(page(2025, false)), QStringList());
        QCOMPARE(total, 0);
    }

    // An unsent count is treated as the newest one. Otherwise, the item would be listed as not counted.
    void aCountThatWaitsIsTheNewest()
    {
        Community community;
        Community::store<DB_Asset>(
            {asset(1, "lamp", "1", 1), asset(2, "lamp", "1", 1), asset(3, "lamp", "1", 1)});
        const auto count = [](int id, int asset, int year, const QString &status) {
            DB_Asset_Inventory_Record count;
            count.id = id;
            count.prop_id = asset;
            count.year = year;
            count.month = 3;
            count.inv_status = status;
            return count;
        };
        // Count 8 has the higher id but the earlier year, so it must be left out of the counts for
        // 2024.
        Community::store<DB_Asset_Inventory_Record>({count(7, 1, 2024, "0"), count(8, 1, 2023, "0")});
        // The waiting counts have no id from the server yet. Asset 1 gets two for 2024, of which
        // the later says 異常. Asset 3 gets one for 2023, which leaves it uncounted in 2024.
        for (auto waiting : {count(0, 1, 2024, "正常"), count(0, 1, 2024, "異常"), count(0, 2, 2024, "異常"),
                             count(0, 3, 2023, "異常")})
            db_inter::Save(waiting);
        int total;
        const auto page = [&total](bool Uncompleted) {
            return DB_Asset_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime(2024, 3, 5)), {}, 1, 12,
                                                              total, Uncompleted);
        };
        QCOMPARE(lines(page(true)), QStringList({"lamp|1|: 3"}));
        QCOMPARE(lines(page(false)), QStringList({"lamp|1|: 1 2"}));
        const auto lamp = page(false).Aggregate->begin()->value[0];
        // These are the stored count 7 and the two waiting ones. Count 8 from 2023 is added in the
        // list for all time further down, which makes four.
        QCOMPARE(lamp->Inventory_Checks().size(), 3);
        QCOMPARE(lamp->Inventory_Check()->inv_status, "異常");
        // A view that is created directly from the record has to find the same counts as one that
        // came with a page of the list.
        inter_DB_Asset again(lamp->Asset, DateTime(2024, 3, 5));
        QCOMPARE(again.Inventory_Checks().size(), 3);
        QCOMPARE(again.Inventory_Check()->inv_status, "異常");
        QCOMPARE(again.Alltime_Inventory_Checks().size(), 4);
        QCOMPARE(*lamp->Inventory_Check()->PP_inv_status(), "[[異常]]");
        QCOMPARE(*lamp->Inventory_Checks().last()->PP_inv_status(), "[[正常]]");
    }

    void pagesOfAStocktaking()
    {
        Community community;
        // The total starts with a wrong value, to show that it is set to 0 even if there is no
        // stocktaking at all.
        int total = 9;
        QVERIFY(inter_DB_Consumable::GetByStocktaking({}, 1, 12, total, true).isEmpty());
        QCOMPARE(total, 0);
        DB_Consumable_Inventory_Batch batch;
        batch.id = 1;
        batch.check_no = "B";
        Community::store<DB_Consumable_Inventory_Batch>({batch});
        QList<DB_Consumable> consumables(31);
        QList<DB_Consumable_Inventory_Record> counts(62);
        for (int i = 0; i < 62; ++i) {
            // The ids run from 31 down to 1 twice, so each consumable gets two counts, 31 apart.
            // For id 18, i is 13 and 44, which gives the counts 14 and 45.
            const int id = 31 - i % 31;
            consumables[id - 1].id = id;
            counts[i].id = i + 1;
            counts[i].check_no = "B";
            counts[i].prod_id = id;
            // As the two counts of a consumable are 31 apart, one has an even i and the other an
            // odd one. Consumables 1 to 30 thus have one count with "2" and one with 未盤點, and
            // neither makes them counted. Only 31 is done.
            counts[i].inv_status = id == 31 ? "正常" : i % 2 ? "2" : "未盤點";
        }
        Community::store(consumables);
        Community::store(counts);
        db_inter::List<inter_DB_Consumable> page;
        const QStringList statements = Community::statements(
            [&] { page = inter_DB_Consumable::GetByStocktaking({}, 2, 12, total, true); });
        QCOMPARE(total, 30);
        QCOMPARE(page.size(), 12);
        // The page goes from 7 to 18, twelve ids. The twelve ids from 19 to 30 make up the page
        // before it.
        QCOMPARE(page.first()->Consumable->id, 7);
        QCOMPARE(page.last()->Consumable->id, 18);
        QCOMPARE(page.last()->Inventory_Checks()->size(), 2);
        QCOMPARE(page.last()->Inventory_Check()->id, 45); // the newer of two counts
        // The number of statements must not grow with the page. Reading the counts of twelve
        // consumables one by one would already take more than six.
        QCOMPARE(statements.size(), 6);
        QVERIFY(!inter_DB_Consumable::IsCounted(batch));
        QCOMPARE(inter_DB_Consumable::GetByStocktaking({}, 1, 12, total, false)[0]->Consumable->id, 31);
        QCOMPARE(total, 1);
        QVERIFY(inter_DB_Consumable::GetByStocktaking({WhereString("prod_id = ?", {77})}, 1, 12, total, true)
                    .isEmpty());
        QCOMPARE(total, 0);
    }
};

// The class is declared in a source file, so the code that moc generates for Q_OBJECT has to be
// included below it.
QTEST_MAIN(tst_StockViews)
#include "tst_StockViews.moc"
