/*
 * GLSL sources for three kinds of drawing: pieces with their states, a flat sheet, and a last pass
 * that shades the whole picture. Painter sets the uniforms by name, so a renamed one must change
 * there too. The piece and sheet shaders write premultiplied colours. The last pass returns pixels
 * at the far depth unchanged, so the background gets no edges.
 */
#pragma once

// Shaders for both OpenGL ES 3 and OpenGL 3.3. The version line is added when they are compiled.
namespace Shaders {

inline constexpr char pieceVertex[] = R"(
layout(location = 0) in vec3 at;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in uint slot;
layout(location = 4) in vec2 uv;
uniform mat4 toClip;
uniform vec3 eye;
uniform highp sampler2D states;
uniform vec2 pulse;
out vec4 paint;
out vec3 picture;
out vec4 away;
void main() {
    vec4 state = texelFetch(states, ivec2(int(slot) & 255, int(slot) >> 8), 0) * 255.0;
    if (state.x < 0.5) {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    float glow = state.y < 0.5 ? 0.0 : state.y < 1.5 ? pulse.x : pulse.y;
    // Gives each side of a box a different brightness.
    vec3 n = normal.xyz / 127.0;
    float light = dot(n * n, mix(vec3(0.74, 0.52, 0.86), vec3(0.84, 0.98, 0.94), step(0.0, n)));
    picture = vec3(uv, normal.w);
    paint = vec4(mix(color.rgb * light, vec3(1.0, 0.922, 0.016) * mix(light, 1.0, 0.5), glow), color.a);
    away = vec4(at - eye, state.y < 0.5 ? 0.0 : 0.25 + 0.5 * glow);
    gl_Position = toClip * vec4(at, 1.0);
})";

// Compiled plain, with PICTURES or with COVER. Picture number 0 means none, so layer = number - 1.
// In the cover, opacity falls with the distance from the eye: with cover 0.4 and a fade from 6 to
// 8, it is 0.2 at 7 metres, while glowing pieces keep at least away.w.
inline constexpr char pieceFragment[] = R"(
in vec4 paint;
in vec3 picture;
in vec4 away;
uniform highp sampler2DArray pictures;
uniform float cover;
uniform vec2 fade;
out vec4 pixel;
void main() {
    vec3 c = paint.rgb;
    float alpha = paint.a;
#ifdef PICTURES
    if (picture.z > 0.5)
        c *= texture(pictures, vec3(picture.xy, picture.z - 1.0)).rgb;
#endif
#ifdef COVER
    alpha = max(cover * (1.0 - smoothstep(fade.x, fade.y, length(away.xyz))), away.w);
#endif
    pixel = vec4(c * alpha, alpha);
})";

// Makes the corners (0,0), (1,0), (0,1) and (1,1) from the vertex number and spreads them around
// the centre area.xy by the size area.zw, in x and z.
inline constexpr char sheetVertex[] = R"(
uniform mat4 toClip;
uniform vec4 area;
uniform float height;
out vec2 uv;
void main() {
    uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vec2 at = area.xy + (uv - 0.5) * area.zw;
    gl_Position = toClip * vec4(at.x, height, at.y, 1.0);
})";

// Flips v, because the first row of the image is its top. Alpha scales all four channels, as the
// colour is premultiplied.
inline constexpr char sheetFragment[] = R"(
in vec2 uv;
uniform sampler2D sheet;
uniform float alpha;
out vec4 pixel;
void main() { pixel = texture(sheet, vec2(uv.x, 1.0 - uv.y)) * alpha; })";

// Vertices 0 to 2 land on (-1,-1), (3,-1) and (-1,3). This one triangle covers the screen, where
// uv runs from 0 to 1.
inline constexpr char wholeVertex[] = R"(
out vec2 uv;
void main() {
    uv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
})";

// Adds thin edges and ambient occlusion. 1 - depth is linear across a plane, so its second difference is 0
// there, and no normals are needed.
inline constexpr char wholeFragment[] = R"(
in vec2 uv;
uniform sampler2D paint;
uniform highp sampler2D depth;
uniform vec2 one;
uniform float reach;
uniform float strength;
out vec4 pixel;
float near(vec2 at) { return 1.0 - texture(depth, at).x; }
void main() {
    vec4 c = texture(paint, uv);
    float d = near(uv), dark = 0.0;
    if (d <= 0.0) {
        pixel = c;
        return;
    }
    float h = near(uv + vec2(one.x, 0.0)) + near(uv - vec2(one.x, 0.0)) - 2.0 * d;
    float v = near(uv + vec2(0.0, one.y)) + near(uv - vec2(0.0, one.y)) - 2.0 * d;
    float line = clamp((abs(h) + abs(v)) / d * 60.0 - 0.15, 0.0, 1.0);
    float r = clamp(reach * d, 3.0, 60.0);
    for (int i = 0; i < 6; ++i) {
        float turn = float(i % 3) * 1.047 + 0.4;
        vec2 o = vec2(cos(turn), sin(turn)) * one * r * (i < 3 ? 1.0 : 0.45);
        float a = near(uv + o) / d - 1.0, b = near(uv - o) / d - 1.0;
        dark += clamp((a + b) * 8.0, 0.0, 1.0) * clamp(1.4 - max(a, b) * 7.0, 0.0, 1.0) / 6.0;
    }
    pixel = vec4(c.rgb * (1.0 - 0.45 * strength * dark) * (1.0 - 0.4 * strength * line), c.a);
})";

} // namespace Shaders
