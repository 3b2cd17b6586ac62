/*
 * Does the longer calculations for smooth motion, rotations and 4x4 matrices. Angles come in and
 * go out in degrees and are radians only in between. In a product of two quaternions or two
 * matrices the right factor acts first. The element of a matrix at a given row and column is
 * m[column * 4 + row].
 */
#include "engine/base/Math.h"

#include <utility>

// A critically damped spring; the polynomial stands for the exponential function.
float GlideTowards(float from, float to, float& speed, float seconds, float frameSeconds) {
    if (frameSeconds <= 0) return from;
    // The lower bound keeps a time of zero from dividing by zero. From 0 to 10 at speed 0, with
    // seconds 0.5 and a frame of 0.1: stiffness 4, x 0.4, decay about 0.67, so the result is about
    // 0.62 and the speed about 10.7.
    float stiffness = 2 / std::max(0.0001f, seconds), x = stiffness * frameSeconds;
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float way = from - to, step = (speed + stiffness * way) * frameSeconds;
    speed = (speed - stiffness * step) * decay;
    float now = to + (way + step) * decay;
    // The two comparisons agree when the step went beyond the target, from either side. The value
    // then lands on it, and the speed is cleared so that the next call does not carry on past it.
    if ((to > from) == (now > to)) return speed = 0, to;
    return now;
}

Quat Quat::AroundAxis(float degrees, Vec3 axis) {
    float half = ToRadians(degrees) / 2;
    Vec3 v = axis.Normalized() * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quat Quat::FromEuler(Vec3 degrees) {
    return AroundAxis(degrees.y, {0, 1, 0}) * AroundAxis(degrees.x, {1, 0, 0}) * AroundAxis(degrees.z, {0, 0, 1});
}

Vec3 Quat::ToEuler() const {
    // Rounding can push the sine slightly beyond 1, where asin would give NaN.
    float sinX = std::clamp(2 * (w * x - y * z), -1.f, 1.f);
    Vec3 angles;
    // The limit is reached at about 89.74 degrees. There y and z turn about the same line and
    // cannot be told apart, so z becomes 0.
    if (std::abs(sinX) > 0.99999f) {   // looking straight up or down: all turning counts as y
        angles = {std::copysign(90.f, sinX), ToDegrees(2 * std::atan2(y, w)), 0};
    } else {
        angles = {ToDegrees(std::asin(sinX)), ToDegrees(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
                  ToDegrees(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
    }
    // Brings angles into 0 to 360: -90 becomes 270, but -0.00005 becomes 0 and not nearly 360.
    auto turn = [](float a) { return a < -1e-4f ? a + 360 : std::max(a, 0.f); };
    return {turn(angles.x), turn(angles.y), turn(angles.z)};
}

Quat Quat::Look(Vec3 forward, Vec3 up) {
    Vec3 f = forward.Normalized();
    if (f == Vec3{}) return {};
    Vec3 r = Cross(up, f).Normalized();
    // With `up` along `forward` the cross product vanishes; looking straight up with the default
    // `up` then takes x as the right side.
    if (r == Vec3{}) r = {1, 0, 0};
    Vec3 u = Cross(f, r);
    // r, u and f are the columns of a rotation matrix. The branches divide by the largest
    // component of the quaternion, so s stays well away from zero. Forward (0, 0, -1) gives r.x
    // -1, u.y 1, f.z -1 and trace -1; the third branch has s = 4 and yields (0, 1, 0, 0), a half
    // turn about y.
    float trace = r.x + u.y + f.z;
    Quat q;
    if (trace > 0) {
        float s = std::sqrt(trace + 1) * 2;
        q = {(u.z - f.y) / s, (f.x - r.z) / s, (r.y - u.x) / s, s / 4};
    } else if (r.x > u.y && r.x > f.z) {
        float s = std::sqrt(1 + r.x - u.y - f.z) * 2;
        q = {s / 4, (r.y + u.x) / s, (f.x + r.z) / s, (u.z - f.y) / s};
    } else if (u.y > f.z) {
        float s = std::sqrt(1 + u.y - r.x - f.z) * 2;
        q = {(r.y + u.x) / s, s / 4, (u.z + f.y) / s, (f.x - r.z) / s};
    } else {
        float s = std::sqrt(1 + f.z - r.x - u.y) * 2;
        q = {(f.x + r.z) / s, (u.z + f.y) / s, s / 4, (r.y - u.x) / s};
    }
    return q.Normalized();
}

Quat Quat::operator*(Quat o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
            w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
}

// Gives q * v * inverse(q) with two cross products; this holds only for a quaternion of length 1.
Vec3 Quat::operator*(Vec3 v) const {
    Vec3 u{x, y, z};
    Vec3 t = Cross(u, v) * 2;
    return v + t * w + Cross(u, t);
}

Quat Quat::Normalized() const {
    float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 0 ? Quat{x / length, y / length, z / length, w / length} : Quat{};
}

float AngleBetween(Quat a, Quat b) {
    // q and -q are the same rotation, hence the absolute value. Differences below about 0.16
    // degrees read as 0.
    float dot = std::abs(a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w);
    return dot > 0.999999f ? 0 : ToDegrees(2 * std::acos(std::min(dot, 1.f)));
}

Quat Lerp(Quat a, Quat b, float t) {
    t = Clamp01(t);
    // Flipping the sign of b keeps its rotation but avoids mixing the long way round.
    float sign = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w < 0 ? -1.f : 1.f;
    auto mix = [&](float from, float to) { return from + (to * sign - from) * t; };
    return Quat{mix(a.x, b.x), mix(a.y, b.y), mix(a.z, b.z), mix(a.w, b.w)}.Normalized();
}

// Scales first, then rotates, then moves: each of the first three columns is a rotated axis times
// its scale.
Matrix Matrix::Place(Vec3 p, Quat q, Vec3 s) {
    float xx = q.x * q.x, yy = q.y * q.y, zz = q.z * q.z;
    float xy = q.x * q.y, xz = q.x * q.z, yz = q.y * q.z, wx = q.w * q.x, wy = q.w * q.y, wz = q.w * q.z;
    return {{(1 - 2 * (yy + zz)) * s.x, 2 * (xy + wz) * s.x, 2 * (xz - wy) * s.x, 0,
             2 * (xy - wz) * s.y, (1 - 2 * (xx + zz)) * s.y, 2 * (yz + wx) * s.y, 0,
             2 * (xz + wy) * s.z, 2 * (yz - wx) * s.z, (1 - 2 * (xx + yy)) * s.z, 0,
             p.x, p.y, p.z, 1}};
}

// Maps the box to -1 to 1 on each axis; z = -near goes to -1 and z = -far to 1. Opposite edges
// must differ. With left 0 and right 200, x = 50 lands at -0.5.
Matrix Matrix::Orthographic(float left, float right, float bottom, float top, float near, float far) {
    Matrix r;
    r.m[0] = 2 / (right - left);
    r.m[5] = 2 / (top - bottom);
    r.m[10] = -2 / (far - near);
    r.m[12] = -(right + left) / (right - left);
    r.m[13] = -(top + bottom) / (top - bottom);
    r.m[14] = -(far + near) / (far - near);
    return r;
}

Matrix Matrix::operator*(const Matrix& o) const {
    Matrix r;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int i = 0; i < 4; ++i) sum += m[i * 4 + row] * o.m[column * 4 + i];
            r.m[column * 4 + row] = sum;
        }
    return r;
}

Vec3 Matrix::Project(Vec3 p) const {
    Vec3 t = TransformPoint(p);
    float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
    return w != 0 ? t / w : t;
}

Matrix Matrix::Inverse() const {
    // Gauss-Jordan with the largest pivot of each column.
    double a[4][8];
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) {
            a[row][column] = m[column * 4 + row];
            // The right half starts as the identity. The row steps that turn the left half into
            // the identity turn this one into the inverse.
            a[row][column + 4] = row == column;
        }
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        for (int row = column + 1; row < 4; ++row)
            if (std::abs(a[row][column]) > std::abs(a[pivot][column])) pivot = row;
        // No usable pivot is left, as when a scale is 0.
        if (std::abs(a[pivot][column]) < 1e-12) return {};
        std::swap(a[pivot], a[column]);
        double divisor = a[column][column];
        for (double& value : a[column]) value /= divisor;
        for (int row = 0; row < 4; ++row) {
            if (row == column) continue;
            double factor = a[row][column];
            for (int i = 0; i < 8; ++i) a[row][i] -= factor * a[column][i];
        }
    }
    Matrix r;
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) r.m[column * 4 + row] = static_cast<float>(a[row][column + 4]);
    return r;
}
