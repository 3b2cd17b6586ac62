#include "engine/graphics/Shaders.h"

#include "engine/base/Log.h"
#include "engine/graphics/Material.h"

namespace {

// Depth only sorts; a thing far before or behind the others is seen all the same.
const char* const kVertexCode = R"(#version 300 es
uniform highp mat4 view;
in highp vec3 position;
in highp vec2 uv;
in highp vec2 place;
in lowp vec4 color;
out highp vec2 textureAt;
out highp vec2 at;
out lowp vec4 tint;
void main() {
    gl_Position = view * vec4(position, 1.0);
    gl_Position.z = 0.0;
    textureAt = uv;
    at = place;
    tint = vec4(color.rgb * color.a, color.a);
}
)";

// `at` is the place within the whole picture, from 0,0 lower left to 1,1 upper right; colours are times their alpha.
const char* const kFragmentStart = R"(#version 300 es
precision highp float;
uniform sampler2D _MainTex;
uniform vec4 _Color;
in vec2 textureAt;
in vec2 at;
in lowp vec4 tint;
out lowp vec4 result;
)";
const char* const kFragmentMain = R"(
void main() {
    vec4 paint = texture(_MainTex, textureAt) * tint * vec4(_Color.rgb * _Color.a, _Color.a);
)";

struct Recipe {
    const char* name;
    Blend blend;
    std::vector<Shader::Value> values;
    const char* paint;   // what happens to `paint`
};

// How far a fill reaches: nothing at 0, all at 1, and a soft edge of one pixel between.
#define FILLED_TO(level, along)                   \
    "float along = " along                        \
    "; float pixel = max(fwidth(along), 0.0001);" \
    "paint *= clamp((" level " * (1.0 + pixel) - along) / pixel, 0.0, 1.0);"

const Recipe kRecipes[] = {
    {"Sprite", Blend::Normal, {}, ""},
    {"Additive", Blend::Additive, {}, ""},
    {"Multiply", Blend::Multiply, {}, ""},
    // _Sat: 0 is grey, 1 has all its colours.
    {"Grey", Blend::Normal, {{"_Sat", 0}}, "paint.rgb = mix(vec3(dot(paint.rgb, vec3(0.299, 0.587, 0.114))), paint.rgb, _Sat);"},
    // The same with light teal in place of grey: what sleeps and will wake up.
    {"Pale",
     Blend::Normal,
     {{"_Sat", 0}},
     "float light = dot(paint.rgb, vec3(0.299, 0.587, 0.114));"
     "paint.rgb = mix(mix(vec3(0.36, 0.70, 0.73) * paint.a, vec3(0.93, 1.0, 0.99) * paint.a, paint.a > 0.0 ? light / paint.a : 0.0), paint.rgb, _Sat);"},
    // Other colours for what is painted once: _Hue turns them, in radians; _Sat 0 is grey; _Light is how bright.
    {"Repaint",
     Blend::Normal,
     {{"_Hue", 0}, {"_Sat", 1}, {"_Light", 1}},
     "float grey = dot(paint.rgb, vec3(0.299, 0.587, 0.114));"
     "vec2 chroma = vec2(dot(paint.rgb, vec3(0.596, -0.274, -0.322)), dot(paint.rgb, vec3(0.211, -0.523, 0.312)));"
     "chroma = mat2(cos(_Hue), sin(_Hue), -sin(_Hue), cos(_Hue)) * chroma * _Sat;"
     "paint.rgb = clamp(_Light * (grey + chroma.x * vec3(0.956, -0.272, -1.106) + chroma.y * vec3(0.621, -0.647, 1.703)), 0.0, paint.a);"},
    // The fill of a bar or a bottle, from below.
    {"Progress", Blend::Normal, {{"_Progress", 1}}, FILLED_TO("_Progress", "at.y")},
    // _Direction: 0 fills upwards, 1 to the right; _Flip 1 begins at the other end.
    {"Liquid",
     Blend::Normal,
     {{"_Filled", 1}, {"_Direction", 0}, {"_Flip", 0}},
     FILLED_TO("_Filled", "abs(_Flip - mix(at.y, at.x, _Direction))")},
    // A slanted gleam that an animation moves over the picture by _ShineLocation from 0 to 1.
    {"Shine",
     Blend::Normal,
     {{"_ShineLocation", 0}, {"_ShineWidth", 0.035f}, {"_Power", 0.5f}},
     "float away = abs((at.x * 2.0 + at.y) / 3.0 - _ShineLocation) / max(_ShineWidth, 0.0001);"
     "paint.rgb += paint.a * _Power * clamp(1.0 - away, 0.0, 1.0);"},
    // Bands along points: their long edges are soft.
    {"Line", Blend::Normal, {}, "float away = min(at.y, 1.0 - at.y); paint *= clamp(away / max(fwidth(at.y), 0.0001), 0.0, 1.0);"},
    // Pixels of the screen, from its lower left corner.
    {"CircleHole",
     Blend::Normal,
     {{"_CircleCenterX", 0}, {"_CircleCenterY", 0}, {"_CircleRadius", 0}},
     "float away = distance(gl_FragCoord.xy, vec2(_CircleCenterX, _CircleCenterY));"
     "paint *= clamp(away - _CircleRadius + 0.5, 0.0, 1.0);"},
    // The texture's shape somewhere on the screen, in its pixels: a hole in the colour, or with _MaskAdditive 1 all that
    // is seen of it. With a slice the outer halves of the texture keep that size and its middle is stretched.
    {"ImageMask",
     Blend::Normal,
     {{"_MaskCenterX", 0},
      {"_MaskCenterY", 0},
      {"_MaskSizeX", 100},
      {"_MaskSizeY", 100},
      {"_MaskPivotX", 0.5f},
      {"_MaskPivotY", 0.5f},
      {"_MaskScaleX", 1},
      {"_MaskScaleY", 1},
      {"_MaskOpacity", 1},
      {"_MaskAdditive", 0},
      {"_FlipXY", 0},
      {"_MaskSliceX", 0},
      {"_MaskSliceY", 0}},
     "vec2 size = vec2(_MaskSizeX, _MaskSizeY) * vec2(_MaskScaleX, _MaskScaleY), room = max(abs(size), vec2(0.0001));"
     "vec2 part = (gl_FragCoord.xy - vec2(_MaskCenterX, _MaskCenterY)) / (room * sign(size + 0.00001)) + vec2(_MaskPivotX, _MaskPivotY);"
     "vec2 inside = step(vec2(0.0), part) * step(part, vec2(1.0));"
     "vec2 slice = min(vec2(_MaskSliceX, _MaskSliceY) / room, vec2(0.5)), edge = max(slice, vec2(0.0001));"
     "vec2 cut = min(part / edge, 1.0) * 0.5 + 0.5 - min((1.0 - part) / edge, 1.0) * 0.5;"
     "part = mix(part, cut, step(vec2(0.0001), slice));"
     "part = _FlipXY > 0.5 ? part.yx : part;"
     "float shape = texture(_MainTex, vec2(part.x, 1.0 - part.y)).a * inside.x * inside.y;"
     "paint = tint * vec4(_Color.rgb * _Color.a, _Color.a) * _MaskOpacity * mix(1.0 - shape, shape, _MaskAdditive);"},
    // What masks are cut out with; the batcher's own.
    {"Mask", Blend::Normal, {}, "if (paint.a < 0.5) discard;"},
};

const Recipe* FindRecipe(std::string_view name) {
    for (const Recipe& recipe : kRecipes)
        if (name == recipe.name) return &recipe;
    return nullptr;
}

}   // namespace

bool Shaders::Exists(std::string_view name) { return FindRecipe(name); }

const Shader& Shaders::Find(std::string_view name) {
    for (const auto& shader : made)
        if (shader->name == name) return *shader;
    return *Make(name);
}

const Shader* Shaders::Make(std::string_view name) {
    const Recipe* recipe = FindRecipe(name);
    if (!recipe) Log::Error("There is no shader '{}'", name);
    const Recipe& taken = recipe ? *recipe : kRecipes[0];

    std::string code = kFragmentStart;
    for (const Shader::Value& value : taken.values) code += std::string("uniform float ") + value.name + ";\n";
    code += std::string(kFragmentMain) + taken.paint + "\nresult = paint;\n}\n";

    auto shader = std::make_unique<Shader>();
    shader->name = name;
    shader->blend = taken.blend;
    shader->values = taken.values;
    shader->program = device.MakeShader(name, kVertexCode, code);
    if (shader->program) {
        shader->view = device.FindUniform(*shader->program, "view");
        shader->color = device.FindUniform(*shader->program, "_Color");
        for (Shader::Value& value : shader->values) value.uniform = device.FindUniform(*shader->program, value.name);
    }
    return made.emplace_back(std::move(shader)).get();
}

void Shaders::Apply(const Shader& shader, const Material* material, const Matrix& view) {
    if (!shader.program) return;
    device.Use(*shader.program);
    device.SetBlend(shader.blend);
    device.SetUniform(shader.view, view);
    device.SetUniform(shader.color, material ? material->color : Color{});
    for (const Shader::Value& value : shader.values)
        device.SetUniform(value.uniform, material ? material->Float(value.name, value.otherwise) : value.otherwise);
}
