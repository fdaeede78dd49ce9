#pragma once

#include "TestDevice.h"
#include "platform/device/Screen.h"
#include "viewer/records/DB_v2Style.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelServer.h"
#include "viewer/store/ModelStore.h"

// A test device that can download the model of a building.
class ModelDevice : public TestDevice {
public:
    using TestDevice::TestDevice;
    ~ModelDevice() { closeModel(); }

    // Closes the model's files, as at the end of the process.
    static void closeModel()
    {
        ModelStore::Close();
        J_Extensions::Close();
        ModelServer::forget();
    }

    // Downloads the model, and returns the final message.
    static QString download(bool full = true, Caller caller = Caller::current())
    {
        QString last;
        const auto id = ModelDBProcessor_V2::OnSyncProgress.add(
            [&](DB_TableBase::InfoState state, const QString &text, float) {
                if (state == DB_TableBase::InfoState::Success)
                    last += text; // appended, because a second final message would be an error
            });
        run(ModelDBProcessor_V2::SyncBIM({}, full), caller);
        ModelDBProcessor_V2::OnSyncProgress.remove(id);
        return last;
    }

    // The differences between the model on the device and the model on the server.
    static QStringList differences(PracticeCompany &company, int community = 27)
    {
        QStringList found;
        ModelDBProcessor_V2 model;
        model.Open();
        QHash<QString, ModelDBProcessor_V2::Components::value_type> ours;
        for (const auto &component : model.GetFacilitiesHeightEnum(-1e6f, 1e6f))
            ours.insert(component->guid, component);
        QStringList pictures;
        for (const auto &[floor, picture] : std::as_const(model.FloorTexture))
            pictures << picture;
        int styles = 0;
        for (const auto &style : model.connection().Query<DB_v2Style>("select * from \"DB_v2Style\"")) {
            ++styles;
            pictures += style->pictures();
        }
        for (const QString &picture : pictures) {
            if (!model.HaveAttachmentTexture(picture))
                found << "no " + picture;
        }
        company.changeBuildings([&](Buildings &buildings) {
            QSet<std::string> files;
            for (const auto &file : buildings.model().files) {
                if (file.at("comid").to_number<int>() == community && file.at("deleted_at").is_null())
                    files.insert(boost::json::value_to<std::string>(file.at("guid")));
            }
            for (const auto &[guid, part] : buildings.model().parts) {
                if (part.isDeleted || part.category == Builder::Levels || !files.contains(part.file))
                    continue;
                const auto here = ours.take(QString::fromStdString(guid));
                if (!here || here->name != part.name || here->bimid.toInt() != part.id)
                    found << "differs: " + part.name;
            }
            for (const auto &material : buildings.model().materials)
                styles -= files.contains(boost::json::value_to<std::string>(material.at("filename")));
        });
        for (const auto &component : ours)
            found << "only here: " + component->name;
        if (styles)
            found << "materials: " + QString::number(styles);
        return found;
    }

    static J_Extensions::Component part(const QString &guid)
    {
        auto component = std::make_shared<J_v2componets>();
        component->guid = guid;
        return component;
    }
    // The value of a parameter of a component: "none" if there is no such parameter, "not here" if the
    // details can't be loaded.
    static QString parameter(const QString &guid, const QString &name, Caller caller = Caller::current())
    {
        const auto component = part(guid);
        const bool complete = run(J_Extensions::FillPropsTask(component), caller);
        for (const auto &row : component->props.value_or(QList<std::shared_ptr<DB_v2Meta>>())) {
            if (row->Data->Name == name)
                return row->Value;
        }
        return complete ? "none" : "not here";
    }
};
