/*
 * Keeps one fixed table of the kinds of stock changes and narrows it to those that the signed-in
 * user may record. Forms and lists read their labels from it.
 */
#include "stock/consumables/ChangeKind.h"

#include "core/signin/OAuthController.h"

// Letter C has no entry, because ConsumableCount::Save books counts under it.
const QList<ChangeKind> &ChangeKind::all()
{
    static const QList<ChangeKind> kinds{
        {.letter = Letter::A,
         .name = "[[進貨]]",
         .right = "purchase",
         .unit = "[[進貨單位]]",
         .person = "[[進貨人]]",
         .vendor = "[[本次進貨廠商]]",
         .amount = "[[實際進貨量]]",
         .remark = "[[商品備註]]"},
        {.letter = Letter::B,
         .name = "[[取貨]]",
         .right = "pick-up",
         .unit = "[[領用者單位]]",
         .person = "[[領用人]]",
         .vendor = {},
         .amount = "[[領用數量]]",
         .remark = "[[用途]]"},
        {.letter = Letter::D,
         .name = "[[報廢]]",
         .right = "scrapped",
         .unit = "[[報廢單位]]",
         .person = "[[報廢人]]",
         .vendor = {},
         .amount = "[[報廢數量]]",
         .remark = "[[報廢原因]]"},
        {.letter = Letter::E,
         .name = "[[退貨]]",
         .right = "returned",
         .unit = "[[退貨單位]]",
         .person = "[[退貨人]]",
         .vendor = "[[本次退貨廠商]]",
         .amount = "[[退貨數量]]",
         .remark = "[[退貨原因]]"},
    };
    return kinds;
}

QList<ChangeKind> ChangeKind::ofUser()
{
    // Works on a copy, since the table is shared by all callers.
    QList<ChangeKind> kinds = all();
    kinds.removeIf([](const ChangeKind &kind) {
        // The right completes a path, so taking goods needs "stock/inventory-record/pick-up".
        return !OAuthController::User().can2(OAuthController::CODE_ast,
                                             "stock/inventory-record/" + kind.right);
    });
    return kinds;
}
