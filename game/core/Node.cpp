#include "game/core/Node.h"

#include "engine/base/Codec.h"
#include "engine/base/Describe.h"

using namespace Cutscene;

DESCRIBE(Cutscene::Node) { type.Base<Asset>(); }
DESCRIBE(ConditionNode) { type.Base<Node>(); }

std::unique_ptr<Node> Node::Clone() const {
    const TypeInfo& kind = *FindType(typeid(*this));
    std::unique_ptr<Node> copy(dynamic_cast<Node*>(kind.createObject()));
    CopyFields(kind, kind.fromObject(const_cast<Node*>(this)), kind.fromObject(copy.get()));
    copy->name = name;
    return copy;
}
