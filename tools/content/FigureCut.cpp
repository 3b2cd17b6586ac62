/*
 * Cuts a drawing into pictures that can move apart, and writes a sheet that says where they are
 * joined. Skeleton walks the SVG and finds joints and leaves, PiecesOf joins neighbouring leaves
 * of one joint into pieces, and CutFigure paints each piece by itself, trims it and works out its
 * pivot. DrawingOf parses the drawing again for each piece and relies on Skeleton giving the same
 * leaves in the same order. Places in the drawing count downward from the top, rows of an image
 * upward from the bottom.
 */
#include "tools/content/FigureCut.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <map>
#include <pugixml.hpp>
#include <sstream>

namespace {

struct Joint {
    std::string name;
    // Index into Skeleton::joints; -1 for the first joint, the foot of the figure.
    int parent = -1;
    Vec2 place;   // in the drawing, from its upper left corner
    bool isHidden = false;
};

// A shape, or a group of shapes that never move apart.
struct Leaf {
    // A handle into Skeleton::document, good as long as that Skeleton lives.
    pugi::xml_node node;
    size_t joint;
};

bool IsDrawn(const pugi::xml_node& node) {
    // These elements show nothing where they stand, so they are neither leaves nor searched for
    // joints. They stay in the document, and what is drawn can still refer to them.
    static constexpr std::string_view kUnseen[] = {"defs", "title", "desc", "style",
                                                   "metadata", "clipPath", "mask", "linearGradient",
                                                   "radialGradient", "pattern", "symbol"};
    if (node.type() != pugi::node_element) return false;
    for (std::string_view name : kUnseen)
        if (name == node.name()) return false;
    return true;
}

// It turns about a joint, or it takes turns with others in the same place: eyes that are open or closed.
bool StandsAlone(const pugi::xml_node& node) {
    return node.attribute("data-pivot") || std::strcmp(node.attribute("display").value(), "none") == 0 ||
           std::string_view(node.attribute("id").value()).ends_with("-open");
}
bool HoldsOneThatStandsAlone(const pugi::xml_node& node) {
    return node.find_node([](const pugi::xml_node& inner) { return StandsAlone(inner); });
}

struct Skeleton {
    pugi::xml_document document;
    Vec2 corner, size;
    std::vector<Joint> joints;
    std::vector<Leaf> leaves;

    explicit Skeleton(const std::string& drawing, Vec2 pivot = {}) {
        // Whitespace between elements is kept, which pugixml would drop by default; in a text it
        // can be the gap between two words.
        document.load_string(drawing.c_str(), pugi::parse_default | pugi::parse_ws_pcdata);
        pugi::xml_node svg = document.document_element();
        std::sscanf(svg.attribute("viewBox").value(), "%f %f %f %f", &corner.x, &corner.y, &size.x, &size.y);
        // Joint 0 is the foot. The pivot counts from the lower left, so y is turned over: in a
        // drawing of 200 by 100, the pivot (0.5, 0) becomes (100, 100).
        joints.push_back({.place = {pivot.x * size.x, (1 - pivot.y) * size.y}});
        Gather(svg, 0);
    }

    // Goes through the drawing in its own order, which is the order of painting, so leaves run
    // from the back to the front. A group is opened just when something inside it stands alone. An
    // arm with a shape and a hand that has a data-pivot gives two joints and two leaves: the shape
    // for the arm, and the hand.
    void Gather(const pugi::xml_node& group, size_t joint) {
        for (pugi::xml_node node : group.children()) {
            if (!IsDrawn(node)) continue;
            size_t own = StandsAlone(node) ? AddJoint(node, joint) : joint;
            if (HoldsOneThatStandsAlone(node))
                Gather(node, own);
            else
                leaves.push_back({node, own});
        }
    }

    size_t AddJoint(const pugi::xml_node& node, size_t parent) {
        // Starts at the place of its parent and stays there if it has no data-pivot, as with eyes
        // that take turns.
        Joint joint{node.attribute("id").value(), static_cast<int>(parent), joints[parent].place};
        if (joint.name.empty()) joint.name = fmt::format("part-{}", joints.size());
        joint.isHidden = std::strcmp(node.attribute("display").value(), "none") == 0;
        // A data-pivot is in the coordinates of the viewBox: "60 40" with the corner at (10, 0)
        // becomes (50, 40).
        if (std::sscanf(node.attribute("data-pivot").value(), "%f %f", &joint.place.x, &joint.place.y) == 2)
            joint.place -= corner;
        joints.push_back(joint);
        return joints.size() - 1;
    }
};

// The drawing with all but these leaves hidden. What is hidden can still be used by what is seen.
std::string DrawingOf(const std::string& whole, size_t from, size_t to) {
    Skeleton skeleton(whole);
    for (size_t i = 0; i < skeleton.leaves.size(); ++i) {
        pugi::xml_node leaf = skeleton.leaves[i].node;
        if (i >= from && i < to) {
            // Removed up to the root, as a hidden group would hide the leaf within it. Thus parts
            // that are hidden at first get a picture too.
            for (pugi::xml_node node = leaf; node; node = node.parent()) node.remove_attribute("display");
            continue;
        }
        // The attribute goes on a group around the leaf, not on the leaf. A "use" elsewhere copies
        // the leaf's own attributes but inherits from where it stands itself, so its copy can
        // still be seen.
        pugi::xml_node cover = leaf.parent().insert_child_before("g", leaf);
        cover.append_attribute("visibility") = "hidden";
        cover.append_move(leaf);
    }
    std::ostringstream out;
    skeleton.document.save(out, "", pugi::format_raw);
    return out.str();
}

// Cuts off what is empty. Returns the lower left corner of what is left.
Vec2 Trim(Image& image) {
    // Starts with bounds that no pixel has. If nothing is found they stay crossed, and the size
    // below comes out as 0 by 0.
    int left = image.width, right = -1, bottom = image.height, top = -1;
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            if (image.At(x, y).a) {
                left = std::min(left, x), right = std::max(right, x);
                bottom = std::min(bottom, y), top = std::max(top, y);
            }
    // Both bounds belong to the picture: from 3 to 7 makes 5 pixels.
    Image trimmed(std::max(right - left + 1, 0), std::max(top - bottom + 1, 0));
    for (int y = 0; y < trimmed.height; ++y)
        std::memcpy(&trimmed.pixels[static_cast<size_t>(y) * trimmed.width * 4],
                    &image.pixels[(static_cast<size_t>(bottom + y) * image.width + left) * 4],
                    static_cast<size_t>(trimmed.width) * 4);
    image = std::move(trimmed);
    return {static_cast<float>(left), static_cast<float>(bottom)};
}

// What a joint draws without a break: most have one piece. Further ones lie above what is between them and hang on the
// first.
struct Piece {
    std::string name, parent;
    // Points into the Skeleton, which must outlive the piece.
    const Joint* joint;
    // From the first leaf up to, but not including, the second number. Equal numbers mean there is
    // nothing to draw.
    size_t fromLeaf, toLeaf;
};

std::vector<Piece> PiecesOf(const Skeleton& skeleton) {
    std::vector<Piece> pieces;
    std::map<std::string, int> timesUsed;
    auto nameOfParent = [&](const Joint& joint) {
        // Joint 0 is not a part with a name, so what hangs on it gets an empty parent.
        return joint.parent > 0 ? skeleton.joints[static_cast<size_t>(joint.parent)].name : "";
    };
    for (size_t i = 1; i < skeleton.joints.size(); ++i) {   // one that only holds others has nothing to show
        const Joint& joint = skeleton.joints[i];
        if (std::none_of(skeleton.leaves.begin(), skeleton.leaves.end(),
                         [&](const Leaf& leaf) { return leaf.joint == i; }))
            pieces.push_back({joint.name, nameOfParent(joint), &joint, 0, 0});
    }
    for (size_t from = 0, to; from < skeleton.leaves.size(); from = to) {
        const Leaf& first = skeleton.leaves[from];
        // Takes in leaves while the joint stays the same. If the leaves belong to arm, hand and
        // arm again, there are three pieces: "arm", "hand" and "arm-2", which hangs on "arm" and
        // is painted above the hand.
        for (to = from; to < skeleton.leaves.size() && skeleton.leaves[to].joint == first.joint;) ++to;
        const Joint& joint = skeleton.joints[first.joint];
        Piece piece{joint.name, nameOfParent(joint), &joint, from, to};
        // What belongs to no joint of its own is named after its first element, or "body" if that
        // has no id.
        if (first.joint == 0) piece.name = first.node.attribute("id").value();
        if (piece.name.empty()) piece.name = "body";
        if (int times = ++timesUsed[piece.name]; times > 1) {
            if (first.joint != 0) piece.parent = joint.name;
            piece.name += fmt::format("-{}", times);
        }
        pieces.push_back(std::move(piece));
    }
    return pieces;
}

Json Point(Vec2 point) {
    Json list = Json::List();
    // Rounds to hundredths: 12.3456 becomes 12.35.
    for (float value : {point.x, point.y}) list.Add(std::round(value * 100.) / 100.);
    return list;
}

}   // namespace

FigureCut CutFigure(const Picture& whole, const std::string& drawing, const Painter& painter) {
    const Skeleton skeleton(drawing, whole.settings.pivot);
    const float scale = whole.settings.scale;
    FigureCut cut;
    Json sheet = Json::Object();
    sheet.Set("type", "FigureSheet");
    sheet.Set("foot", Point(skeleton.joints[0].place * scale));
    sheet.Set("pixelsPerUnit", whole.settings.worldUnit * scale);
    // A reference into sheet, filled by the loop below; the other members are set before it.
    Json& parts = sheet.Set("parts", Json::List());
    for (const Piece& piece : PiecesOf(skeleton)) {
        const Vec2 joint = piece.joint->place * scale;
        Json part = Json::Object();
        part.Set("name", piece.name);
        if (!piece.parent.empty()) part.Set("parent", piece.parent);
        part.Set("pivot", Point(joint));
        if (piece.joint->isHidden) part.Set("hidden", true);
        // A joint that just holds others is written without a sprite, since they name it as their
        // parent.
        if (piece.fromLeaf == piece.toLeaf) {
            parts.Add(std::move(part));
            continue;
        }

        Picture picture = whole;
        picture.path += "/" + piece.name;
        picture.image = painter.Draw(DrawingOf(drawing, piece.fromLeaf, piece.toLeaf), scale);
        // Taken before Trim, which replaces the image; the pivot needs the height of the whole
        // picture.
        const float height = static_cast<float>(picture.image.height);
        const Vec2 corner = Trim(picture.image);
        // Has to come before the divisions below, as an empty picture may have a width and height
        // of 0.
        if (picture.image.IsEmpty()) continue;
        // The joint as a part of the trimmed picture, from its lower left. With a height of 100, a
        // joint 30 from the top is 70 from the bottom; if the picture starts at 50 and is 40 high,
        // that gives (70 - 50) / 40 = 0.5. A joint outside the trimmed picture gives a value below
        // 0 or above 1.
        picture.settings.pivot = {(joint.x - corner.x) / static_cast<float>(picture.image.width),
                                  (height - joint.y - corner.y) / static_cast<float>(picture.image.height)};
        part.Set("sprite", picture.path);
        parts.Add(std::move(part));
        cut.parts.push_back(std::move(picture));
    }
    cut.sheet = sheet.Write(1);
    return cut;
}
