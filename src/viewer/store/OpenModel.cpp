#include "viewer/store/OpenModel.h"

#include "viewer/store/ModelStore.h"

Task OpenModel()
{
    if (!ModelStore::MAP) {
        ModelStore::MAP = std::make_shared<ModelDBProcessor_V2>();
        ModelStore::MAP->Open();
    }
    if (ModelStore::MAP->Categories.empty()) // a look-up may have loaded only the floors
        co_await ModelStore::MAP->LoadData();
}
