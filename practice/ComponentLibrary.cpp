/*
 * Serves lists of building components and their textures as JSON and PNG to visitors with a
 * library session. The API sign-in exchanges a portal bearer token for that session, and both
 * other routes redirect to the sign-in page without it. The lists are built from the building
 * model at the first request that needs them, and are kept until renew() empties them.
 */
#include "practice/ComponentLibrary.h"

namespace json = boost::json;

ComponentLibrary::ComponentLibrary(Reception &reception, Tokens &tokens, const Portal &portal,
                                   const ServerTables &tables)
    : buildings(tables), m_session(tokens, "library-session", "/clib/")
{
    constexpr int firstCommunity = 27;
    buildings.open(firstCommunity);
    reception.get("/clib/v2/login/api-login", [this, &portal](Visit &visit) {
        visit.expectQuery({});
        if (const Company::Member *member = portal.bearer(visit)) {
            m_session.open(visit, *member);
            visit.answer({{"account", member->at("account")}});
        }
    });
    // The pattern after this one matches texture paths too, so this more specific one is
    // registered first.
    reception.get("/clib/v2/textures/(.+)",
                  [this](Visit &visit) { sendPicture(visit, visit.request.matches[1]); });
    reception.get("/clib/v2/(.+)", [this](Visit &visit) { answer(visit); });
}

void ComponentLibrary::answer(Visit &visit)
{
    if (!m_session.known(visit))
        return visit.response.set_redirect(SignInPage::path);
    // An empty map means that the lists were never built or that renew() dropped them.
    if (m_lists.empty())
        fill();
    // The key is the whole rest of the path: "/clib/v2/componets/minimal" finds
    // "componets/minimal", not "componets".
    const auto list = m_lists.find(visit.request.matches[1]);
    if (list == m_lists.end())
        return visit.answerUnknown();
    list->second.answer(visit);
}

void ComponentLibrary::sendPicture(Visit &visit, const std::string &name)
{
    if (!m_session.known(visit))
        return visit.response.set_redirect(SignInPage::path);
    const QByteArray picture = buildings.draw(QString::fromStdString(name));
    if (picture.isNull())
        return visit.answerUnknown();
    visit.response.set_content(picture.toStdString(), "image/png");
}

void ComponentLibrary::fill()
{
    const BuildingModel &model = buildings.model();
    const auto valuesOf = [](const std::map<std::string, json::object> &objects) {
        json::array all;
        for (const auto &[hash, object] : objects)
            all.push_back(object);
        return all;
    };
    json::array described;
    for (const auto &[guid, part] : model.parts)
        described.push_back(model.describe(part));
    // Both component lists share this one array instead of holding a copy each.
    const auto parts = std::make_shared<const json::array>(std::move(described));

    m_lists.emplace("filenames", Records(model.files));
    m_lists.emplace("materials", Records(model.materials));
    m_lists.emplace("meshes", Records(valuesOf(model.meshes)));
    m_lists.emplace("properties", Records(valuesOf(model.properties)));
    m_lists.emplace("componets/minimal",
                    Records(parts).always({"guid", "filename", "px", "py", "pz", "qx", "qy", "qz"}));
    // The details are looked up by guid in the model itself, as `parts` holds only the
    // descriptions.
    m_lists.emplace("componets", Records(parts).expand("v2ComponentsExtra", [&](const json::object &part) {
        return model.details(model.parts.at(json::value_to<std::string>(part.at("guid"))));
    }));
}
