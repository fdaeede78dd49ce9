#pragma once

#include "bimkit/records/J_v2componets.h"
#include "viewer/records/J_v2Filename.h"
#include "viewer/records/J_v2Material.h"
#include "viewer/store/ModelList.h"

// What a download asks for.
namespace ModelRequests {

std::shared_ptr<ModelList<J_v2Filename>> files();                              // of the current community
std::shared_ptr<ModelList<J_v2componets>> GetFLBatch(const QString &fileGUID); // its levels
std::shared_ptr<ModelList<J_v2componets_min>> GetCompBatch(const QString &fileGUID);
std::shared_ptr<ModelList<J_v2Material>> GetMatBatch(const QString &fileGUID);
RestRequest newest(const QString &fileGUID); // the component that changed last

} // namespace ModelRequests
