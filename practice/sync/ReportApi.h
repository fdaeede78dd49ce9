#pragma once

#include "practice/BackEnd.h"

class PhotoStore;
class ServerTables;
struct DB_Rsc_Post;
struct DB_Rsc_Post_NewPost;

// Receives new repair reports, replies and their photos, and creates the resulting rows.
class ReportApi {
public:
    ReportApi(BackEnd &backEnd, ServerTables &tables, PhotoStore &photos);

private:
    void keep(Visit &visit);
    void follow(const DB_Rsc_Post &post, const DB_Rsc_Post_NewPost &sent, const QString &uuid);

    ServerTables &m_tables;
    PhotoStore &m_photos;
};
