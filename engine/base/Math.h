#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

// Two places closer than this are the same place. A chip has landed when it stands at its cell, although both values
// went through the parent's transform and back. Far from the origin numbers are rounded more, so there it is a little more.
constexpr float kSamePlace = 1e-5f;
constexpr float kRounding = 5e-7f;   // for each unit of distance

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator/(float f) const { return {x / f, y / f}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    Vec2& operator*=(float f) { return *this = *this * f; }
    bool operator==(Vec2 o) const {
        float near = kSamePlace + kRounding * (std::abs(x) + std::abs(y));
        return (*this - o).SquaredLength() <= near * near;
    }

    float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vec2 Normalized() const {   // a zero vector stays zero
        float length = Length();
        return length > kSamePlace ? *this / length : Vec2{};
    }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v) : x(v.x), y(v.y) {}
    operator Vec2() const { return {x, y}; }

    Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec3 operator-() const { return {-x, -y, -z}; }
    Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    Vec3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    Vec3& operator*=(float f) { return *this = *this * f; }
    bool operator==(Vec3 o) const {
        float near = kSamePlace + kRounding * (std::abs(x) + std::abs(y) + std::abs(z));
        return (*this - o).SquaredLength() <= near * near;
    }

    float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vec3 Normalized() const {
        float length = Length();
        return length > kSamePlace ? *this / length : Vec3{};
    }
};

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
};

inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
inline float Distance(Vec3 a, Vec3 b) { return (a - b).Length(); }

inline float Clamp01(float t) { return std::clamp(t, 0.f, 1.f); }
inline float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * Clamp01(t); }
inline Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * Clamp01(t); }

// Moves by at most `step` and lands exactly on the target.
inline float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}
inline Vec2 MoveTowards(Vec2 from, Vec2 to, float step) {
    Vec2 way = to - from;
    float length = way.Length();
    return length <= step || length == 0 ? to : from + way * (step / length);
}
inline Vec3 MoveTowards(Vec3 from, Vec3 to, float step) {
    Vec3 way = to - from;
    float length = way.Length();
    return length <= step || length == 0 ? to : from + way * (step / length);
}

// Comes to the target within about `seconds` without swinging beyond it; `speed` is kept from call to call.
float GlideTowards(float from, float to, float& speed, float seconds, float frameSeconds);

inline int RoundHalfToEven(double value) { return static_cast<int>(std::nearbyint(value)); }

constexpr float kPi = 3.14159265358979f;
inline float ToRadians(float degrees) { return degrees * (kPi / 180); }
inline float ToDegrees(float radians) { return radians * (180 / kPi); }

struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    // Degrees; turned about z first, then x, then y.
    static Quat FromEuler(Vec3 degrees);
    static Quat AroundAxis(float degrees, Vec3 axis);
    // Looks along `forward` with its own y as near to `up` as it can be.
    static Quat Look(Vec3 forward, Vec3 up = {0, 1, 0});
    Vec3 ToEuler() const;

    Quat operator*(Quat o) const;
    Vec3 operator*(Vec3 v) const;
    Quat Inverse() const { return {-x, -y, -z, w}; }
    Quat Normalized() const;
};
float AngleBetween(Quat a, Quat b);   // degrees
Quat Lerp(Quat a, Quat b, float t);   // the shortest way, normalised

// Column-major, as the graphics device wants it.
struct Matrix {
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix Place(Vec3 position, Quat rotation, Vec3 scale);
    static Matrix Orthographic(float left, float right, float bottom, float top, float near, float far);

    Matrix operator*(const Matrix& o) const;
    Vec3 TransformPoint(Vec3 p) const {   // affine: no division by w
        return {m[0] * p.x + m[4] * p.y + m[8] * p.z + m[12], m[1] * p.x + m[5] * p.y + m[9] * p.z + m[13],
                m[2] * p.x + m[6] * p.y + m[10] * p.z + m[14]};
    }
    Vec3 TransformDirection(Vec3 d) const {
        return {m[0] * d.x + m[4] * d.y + m[8] * d.z, m[1] * d.x + m[5] * d.y + m[9] * d.z,
                m[2] * d.x + m[6] * d.y + m[10] * d.z};
    }
    Vec3 Project(Vec3 p) const;   // with division by w
    Matrix Inverse() const;       // a matrix that has none gives the identity
};

struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color32&) const = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;
    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    operator Color32() const {
        auto byte = [](float v) { return static_cast<uint8_t>(Clamp01(v) * 255 + 0.5f); };
        return {byte(r), byte(g), byte(b), byte(a)};
    }
    static Color From(Color32 c) { return {c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f}; }
};
inline Color Lerp(Color a, Color b, float t) {
    t = Clamp01(t);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

// x and y are the lower left corner, in a world whose y points up.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    Vec2 Size() const { return {width, height}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    bool Overlaps(const Rect& o) const { return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top(); }
    bool operator==(const Rect&) const = default;
};
