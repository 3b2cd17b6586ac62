#include "game/ui/windows/ReferenceWindow.h"

#include "engine/base/Describe.h"

using namespace ReferenceSO;

DESCRIBE(ReferenceSO::AssetBundleWindow) { type.Base<AssetBundleAddress>(); }
DESCRIBE(ReferenceSO::ReferenceWindow) {
    type.Base<Asset>();
    type.Field<&ReferenceWindow::name>();   // the window's, for those that stand in the database itself
}
DESCRIBE(ReferenceSO::DirectReferenceWindow) {
    type.Base<ReferenceWindow>();
    type.Field<&DirectReferenceWindow::asset>();
}
DESCRIBE(ReferenceSO::BundleReferenceWindow) {
    type.Base<ReferenceWindow>();
    type.Field<&BundleReferenceWindow::asset>();
}
