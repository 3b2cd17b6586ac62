/*
 * Describes a belt cell's id, its links both ways and its main flag under fixed names.
 */
#include "game/match3/pieces/Transporter.h"

#include "engine/base/Describe.h"

DESCRIBE(Transporter) {
    type.Base<Immovable>();
    type.Field("TransportId", &Transporter::TransportId);
    type.Field("Next", &Transporter::Next);
    type.Field("Prev", &Transporter::Prev);
    type.Field("Main", &Transporter::Main);
}
