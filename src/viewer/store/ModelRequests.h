#pragma once

#include "bimkit/records/J_v2componets.h"
#include "viewer/records/J_v2Filename.h"
#include "viewer/records/J_v2Material.h"
#include "viewer/store/ModelList.h"

// The requests of a download.
namespace ModelRequests {

std::shared_ptr<ModelList<J_v2Filename>> files();                              // of the current community
std::shared_ptr<ModelList<J_v2componets>> GetFLBatch(const QString &fileGUID); // the levels of a file
std::shared_ptr<ModelList<J_v2componets_min>> GetCompBatch(const QString &fileGUID);
std::shared_ptr<ModelList<J_v2Material>> GetMatBatch(const QString &fileGUID);
RestRequest newest(const QString &fileGUID); // the most recently changed component

} // namespace ModelRequests
