// Points and colours. Two are equal when their squared distance is tiny.
#pragma once

// It is compared with squared lengths, so points match when less than 0.00001 apart. From 128
// upward, neighbouring floats lie further apart than that, and only identical numbers match. Nor
// does equality carry over: with a == b and b == c, a and c may still differ.
constexpr float same_distance = 1e-10f;

struct Vec2 {
    float x = 0, y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float by) { return {a.x * by, a.y * by}; }
    friend bool operator==(Vec2 a, Vec2 b) {
        Vec2 d = a - b;
        return d.x * d.x + d.y * d.y < same_distance;
    }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    Vec3() = default;
    Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Not explicit on purpose of use: a Vec2 can be passed wherever a Vec3 is taken, and z stays
    // 0.
    Vec3(Vec2 flat) : x(flat.x), y(flat.y) {}
    Vec2 flat() const { return {x, y}; }

    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator*(Vec3 a, float by) { return {a.x * by, a.y * by, a.z * by}; }
    friend bool operator==(Vec3 a, Vec3 b) {
        Vec3 d = a - b;
        return d.x * d.x + d.y * d.y + d.z * d.z < same_distance;
    }
};

struct Rect {
    float x = 0, y = 0, width = 1, height = 1;
    // Compared exactly, unlike points and colours: a rounding error in one side makes two
    // rectangles differ.
    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    friend bool operator==(Colour c, Colour d) {
        float r = c.r - d.r, g = c.g - d.g, b = c.b - d.b, a = c.a - d.a;
        return r * r + g * g + b * b + a * a < same_distance;
    }
};

inline constexpr Colour white{};
