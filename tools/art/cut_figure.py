#!/usr/bin/env python3
"""Cuts a drawn figure into the parts that turn about its joints.

  python3 cut_figure.py content/characters/figures/keeper.svg OUTDIR

Writes OUTDIR/keeper.json, the sheet that a Figure is built from, and OUTDIR/keeper/NAME.svg for each part: the whole
drawing with only that part in it. The svg element's data-pivot says where the pivot of its picture belongs.

A part is a group with data-pivot, a hidden face and its shown counterpart (mouth-closed, mouth), and all that stands in
the drawing by itself, such as the shadow on the ground.
"""
import copy, json, os, sys
import xml.etree.ElementTree as ET

SVG = "{http://www.w3.org/2000/svg}"
SHARED = {SVG + "defs", SVG + "style"}
ET.register_namespace("", "http://www.w3.org/2000/svg")
ET.register_namespace("xlink", "http://www.w3.org/1999/xlink")


class Figure:
    def __init__(self, path):
        self.root = ET.parse(path).getroot()
        self.faces = {e.get("id", "").rsplit("-", 1)[0] for e in self.root.iter() if e.get("display") == "none"}
        below, above = self.cut(self.root, None)
        self.parts = below + above          # in the order in which they lie on each other
        self.elements = [part["element"] for part in self.parts]

    def is_part(self, element, parent):
        name = element.get("id")
        return name and (element.get("data-pivot") or element.get("display") == "none" or name in self.faces or parent is None)

    def cut(self, element, parent):
        """The parts inside an element: those below its own drawing, and those above it."""
        below, above, drawn = [], [], False
        for child in element:
            if child.tag in SHARED:
                continue
            if not self.is_part(child, parent):
                if parent is None:
                    sys.exit("a drawing outside of all groups needs an id")
                low, high = self.cut(child, parent)
                drawn = True
                above += low + high
                continue
            low, high = self.cut(child, child.get("id"))
            (above if drawn else below).extend(low + [{"element": child, "parent": parent}] + high)
        return below, above

    def only(self, element, wanted):
        """A copy of the drawing in which nothing but one part is left."""
        inside = element is wanted or wanted is None
        left = ET.Element(element.tag, {k: v for k, v in element.attrib.items() if k != "display" or element is not wanted})
        left.text = element.text
        for child in element:
            if child.tag in SHARED:
                left.append(copy.deepcopy(child))
            elif inside and child not in self.elements:
                left.append(self.only(child, None))
            elif not inside and any(e is wanted for e in child.iter()):
                left.append(self.only(child, wanted))
        return left


def main(source, outdir):
    figure = Figure(source)
    name = os.path.splitext(os.path.basename(source))[0]
    os.makedirs(os.path.join(outdir, name), exist_ok=True)
    x, y, width, height = map(float, figure.root.get("viewBox").split())
    ground = next((e for e in figure.elements if e.get("id") == "ground"), None)
    foot = [width / 2, float(ground.get("cy", height)) if ground is not None else height]
    sheet = {"type": "FigureSheet", "foot": foot, "parts": []}
    for part in figure.parts:
        element = part["element"]
        pivot = [float(n) for n in (element.get("data-pivot") or "").split()]
        if not pivot:       # a face turns with its head, the ground with the figure
            holder = next((p["element"] for p in figure.parts if p["element"].get("id") == part["parent"]), None)
            pivot = [float(n) for n in holder.get("data-pivot").split()] if holder is not None else foot
        drawing = figure.only(figure.root, element)
        drawing.set("data-pivot", f"{pivot[0]:g} {pivot[1]:g}")
        ET.ElementTree(drawing).write(os.path.join(outdir, name, element.get("id") + ".svg"), encoding="unicode")
        entry = {"name": element.get("id"), "pivot": pivot, "sprite": f"{name}/{element.get('id')}"}
        if part["parent"]:
            entry["parent"] = part["parent"]
        if element.get("display") == "none":
            entry["hidden"] = True
        sheet["parts"].append(entry)
    with open(os.path.join(outdir, name + ".json"), "w") as out:
        json.dump(sheet, out, indent=1)


if __name__ == "__main__":
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    main(*sys.argv[1:])
