/*
 * Checks how component records are read from JSON, copied into one another and flattened into
 * table rows. One test parses a whole component, with its nested meshes and a view that is itself
 * JSON inside a string. Another converts the short form to the detailed one and shows which fields
 * stay behind. The last one is driven by data and turns a parameter into a row whose name and
 * value depend on the parameter's number and texts.
 */
#include "bimkit/records/J_v2componets.h"
#include "core/replies/J_ServerResponseBase_Convert.h"

#include <QTest>

class tst_Records : public QObject {
    Q_OBJECT

private slots:
    void aComponentComesWithItsDetails();
    void aDetailedCopyLacksSizeAndView();
    void parametersBecomeRows_data();
    void parametersBecomeRows();
};

void tst_Records::aComponentComesWithItsDetails()
{
    const auto component = J_ServerResponseBase_Convert::ToV2<J_v2componets>(R"({
        "guid": "a", "category": -2001140, "bimid": "3021", "px": 1, "py": 2, "pz": 3, "qx": 3, "qy": 4, "qz": 6,
        "updated_at": "2021-03-04T05:06:07Z", "props": null,
        "bestview": "{\"pos\":{\"x\":1,\"y\":2,\"z\":3},\"rot\":{\"x\":0,\"y\":1,\"z\":0,\"w\":0},\"fl\":\"B2\",\"vwh\":1.5}",
        "v2ComponentsExtra": {"propreties": ["p"], "materials": [7], "meshes": [
            {"Meshes": ["m"], "transform": {"Scale": 2, "Origin": {"x": 1, "y": 0, "z": 0}, "Determinant": -1}}]}
    })");
    QVERIFY(component);
    // The position is the middle between the p and q corners: (1+3)/2 = 2, (2+4)/2 = 3 and (3+6)/2
    // = 4.5.
    QCOMPARE(component->Position(), QVector3D(2, 3, 4.5f));
    QVERIFY(!component->props);
    const J_v2Mesh mesh = component->V2ComponentsExtra->meshes.constFirst();
    QCOMPARE(mesh.Meshes, QList<QString>{"m"});
    QCOMPARE(QVector3D(mesh.transform.Origin), QVector3D(1, 0, 0));

    const auto view = component->GetBestView();
    QVERIFY(view);
    QCOMPARE(QVector3D(view->pos), QVector3D(1, 2, 3));
    // QQuaternion takes the scalar first, so w 0, x 0, y 1, z 0 from the JSON is written as (0, 0,
    // 1, 0).
    QCOMPARE(QQuaternion(view->rot), QQuaternion(0, 0, 1, 0));
    QCOMPARE(view->fl, "B2");
    // A component without a stored view yields an empty result instead of a view of zeros.
    QVERIFY(!J_v2componets_min().GetBestView());
}

void tst_Records::aDetailedCopyLacksSizeAndView()
{
    J_v2componets_min component;
    component.guid = "a";
    component.name = "pump";
    component.len = 5;
    component.bestview = "{}";
    const J_v2componets copy(component);
    QCOMPARE(copy.name, "pump");
    QCOMPARE(copy.len, 0);
    QVERIFY(copy.bestview.isEmpty());
    // By now px, len and bestview differ between the two, yet the set keeps one entry, so none of
    // these fields may count for equality.
    component.px = 9;
    QCOMPARE(QSet<J_v2componets_min>({copy, component}).size(), 1);
}

void tst_Records::parametersBecomeRows_data()
{
    QTest::addColumn<int>("number");
    QTest::addColumn<QString>("valueString");
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("value");
    QTest::newRow("built in, with a unit") << -1002051 << "3.5 kW"
                                           << "power"
                                           << "3.5 kW";
    QTest::newRow("built in, without") << -1002051 << ""
                                       << "power"
                                       << "3500";
    // A positive number is used as the row's name in place of "power", and the empty valueString
    // makes the row fall back to the plain value 3500.
    QTest::newRow("added by the planners") << 5 << ""
                                           << "5"
                                           << "3500";
}

void tst_Records::parametersBecomeRows()
{
    QFETCH(int, number);
    QFETCH(QString, valueString);
    J_v2Property parameter;
    parameter.hash = "h";
    parameter.property = {.Name = "power",
                          .BuiltInParameter = number,
                          .ParameterGroup = -5000100,
                          .Value = "3500",
                          .ValueString = valueString};
    const DB_v2Meta row(parameter);
    QCOMPARE(row.Set, "-5000100");
    QTEST(row.Name, "name");
    QTEST(row.Value, "value");
    // The row still carries the parameter it was made from, so the original name remains available
    // even where the row shows a number.
    QCOMPARE(row.Data->Name, "power");
}

QTEST_GUILESS_MAIN(tst_Records)
#include "tst_Records.moc"
