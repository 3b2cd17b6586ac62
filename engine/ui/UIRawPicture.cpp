/*
 * Draws a texture on its rectangle with a simple picture mesh.
 */
#include "engine/ui/UIRawPicture.h"

#include "engine/base/Describe.h"

DESCRIBE(UIRawPicture) {
    type.Base<UIGraphic>();
    type.Fields<&UIRawPicture::texture, &UIRawPicture::part>();
}

// Stores the part while comparing it with the one before, so a change is reported once.
bool UIRawPicture::HasChanged() { return !(std::exchange(shownPart, part) == part); }

void UIRawPicture::BuildMesh(Mesh& mesh) {
    PictureMesh(mesh, GetRect().LocalRect(), nullptr, color).Simple();
    for (Vertex& vertex : mesh.vertices) vertex.uv = {part.x + vertex.place.x * part.width, part.y + vertex.place.y * part.height};
}
