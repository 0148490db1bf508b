/*
 * Paints the shapes of a DrawList with OpenGL, as far as they differ from the last frame. show
 * compares them with those it kept, which gives the areas to repaint; draw clears each area and
 * paints again whatever overlaps it. For that, collectTriangles sorts out in painting order which
 * runs the short shader can do and which need the long one. The vertices are sent once per frame,
 * the indices once per area. The buffers bound in makeBuffers stay bound, and all later calls
 * count on that.
 */
#include "engine/render/Renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <stdexcept>
#include <string>
#include <utility>

namespace {
// The values of a shape are the same in all its corners, but for the tint, which may fade. So all that can be
// worked out here is not left to each pixel.
constexpr const char* vertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 inPage;
layout(location = 2) in vec4 color;
layout(location = 3) in uvec4 kind;  // page, channel and level, grey, glow
layout(location = 4) in vec2 field;  // edge or gain, sharp
uniform vec2 scale;
uniform float unitsPerPixel;
uniform int layers[64];  // where each page lies
out highp vec2 at;
out highp vec4 tint;
flat out highp vec2 source;  // layer, level
flat out highp vec4 mask;    // how much each channel counts for a letter
flat out highp float edge, isPicture, grey, ink, cover;
void main() {
    uint channel = kind.y & 15u;
    float gain = channel == 0u ? field.x : 1.0;
    float sharp = field.y / unitsPerPixel;
    gl_Position = vec4(place * scale, 0.0, 1.0);
    at = inPage;
    tint = vec4(color.rgb * gain, color.a);
    source = vec2(float(layers[kind.x]), float(kind.y >> 4u));
    isPicture = float(channel == 0u);
    mask = vec4(equal(uvec4(channel), uvec4(1u, 2u, 3u, 4u))) * sharp;
    edge = channel == 0u ? 0.0 : 0.5 - field.x * sharp;
    grey = float(kind.z) / 255.0;
    ink = max(gain - 1.0, 0.0) * 0.16;
    cover = 1.0 - float(kind.w) / 255.0;
}
)";

// One shader for pictures and letters, so that both can share a call. For a picture, mask and edge
// are 0 and the sample passes through. For a letter, only its channel counts: with sharp 4 and an
// edge of 0.5, a sample of 0.55 covers 2.2 - 1.5 = 0.7. A full glow makes cover 0, and blending
// then adds the colour without hiding what is below.
constexpr const char* everythingShader = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray pages;
in vec2 at;
in vec4 tint;
flat in vec2 source;
flat in vec4 mask;
flat in float edge, isPicture, grey, ink, cover;
out vec4 result;
void main() {
    vec4 c = textureLod(pages, vec3(at, source.x), source.y);
    vec4 p = c * isPicture + clamp(dot(c, mask) + edge, 0.0, 1.0);
    p.rgb = mix(p.rgb, vec3(dot(p.rgb, vec3(0.3, 0.59, 0.11))), grey);
    float alpha = p.a * tint.a;
    result = vec4(clamp(p.rgb * tint.rgb - ink * alpha, 0.0, alpha), alpha * cover);  // outlines stay dark
}
)";

// The ground and the light over it fill the window, most of a crowd is plain, too, and without a graphics
// card each step counts.
constexpr const char* plainPicturesShader = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray pages;
in vec2 at;
in vec4 tint;
flat in vec2 source;
out vec4 result;
void main() { result = textureLod(pages, vec3(at, source.x), source.y) * tint; }
)";

// For a picture, edge is the gain. With these values the long shader comes down to sample times
// tint, but for its clamping, so the short one can stand in for it.
bool isPlainPicture(const DrawnShapes::Vertex& corner) {
    return corner.channel == 0 && corner.edge == 1.0f && corner.grey == 0 && corner.glow == 0;
}

unsigned compile(unsigned kind, const char* source) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    int isDone = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isDone);
    if (isDone) return shader;
    char why[1024] = "";
    glGetShaderInfoLog(shader, sizeof why, nullptr, why);
    throw std::runtime_error(std::string("the shader does not compile: ") + why);
}
}  // namespace

// The programs are compiled right here, so the window's context must be current by now. A shader
// that fails throws out of this constructor.
Renderer::Renderer(Window& window)
    : window(window), plainPictures(plainPicturesShader), everything(everythingShader) {
    makeBuffers();
    glEnable(GL_BLEND);
    // The shaders put out colours already multiplied by alpha, so the source is not weighted
    // again.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

Renderer::~Renderer() {
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteVertexArrays(1, &vertexArray);
    // These are copies, which is harmless since a Program has no destructor that would delete its
    // number.
    for (const Program& program : {plainPictures, everything}) glDeleteProgram(program.number);
}

Renderer::Program::Program(const char* fragmentShader) : number(glCreateProgram()) {
    for (const auto& [kind, source] :
         {std::pair{GL_VERTEX_SHADER, vertexShader}, {GL_FRAGMENT_SHADER, fragmentShader}}) {
        const unsigned shader = compile(static_cast<unsigned>(kind), source);
        glAttachShader(number, shader);
        glDeleteShader(shader);  // with the program
    }
    glLinkProgram(number);
    scale = glGetUniformLocation(number, "scale");
    // The short fragment shader reads nothing that depends on this, so the linker may drop it. The
    // place is then -1, which glUniform ignores.
    unitsPerPixel = glGetUniformLocation(number, "unitsPerPixel");
    layers = glGetUniformLocation(number, "layers");
}

void Renderer::makeBuffers() {
    using Vertex = DrawList::Vertex;
    glGenVertexArrays(1, &vertexArray);
    glBindVertexArray(vertexArray);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    const auto offset = [](std::size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, place)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, at)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, tint)));
    glVertexAttribIPointer(3, 4, GL_UNSIGNED_BYTE, sizeof(Vertex), offset(offsetof(Vertex, page)));
    glVertexAttribPointer(4, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, edge)));
    for (unsigned place = 0; place < 5; ++place) glEnableVertexAttribArray(place);
}

// ---- frames ----

namespace {
template <class Item>
void send(unsigned target, const std::vector<Item>& items) {
    // Gives the buffer a new store each time, so the indices of one area need not wait until those
    // of the one before are drawn.
    glBufferData(target, static_cast<GLsizeiptr>(items.size() * sizeof(Item)), items.data(), GL_STREAM_DRAW);
}
}  // namespace

bool Renderer::show(DrawList& list) {
    const Rect all = screen().canvas();
    DrawnShapes& next = list.drawn();
    // Not joined with ||, so that the window is asked even when the pages have news.
    isStale |= pages.takeNews();
    isStale |= window.wantsPicture();
    if (isStale)
        areas.assign(1, all);
    else
        shown.changesTo(next, all, areas);
    // Comes before the next check, so that an unchanged frame costs nothing even in a window that
    // does not keep its picture.
    if (areas.empty()) return false;
    if (!window.keepsPicture()) areas.assign(1, all);
    if (isStale || !window.keepsPicture()) wipe();
    glFinish();  // one frame at a time: a driver that queues them keeps all that they were drawn from
    // The new shapes are kept for the next comparison and for capture; the list gets the old ones'
    // storage.
    std::swap(shown, next);
    send(GL_ARRAY_BUFFER, shown.vertices);
    for (const Rect& area : areas) draw(area);
    window.show();
    isStale = false;
    return true;
}

// Also what lies beside the canvas.
void Renderer::wipe() {
    if (screen().beside == 0) return;
    // draw leaves the scissor on, which would confine the clearing to its last area.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::draw(const Rect& area) {
    constexpr std::size_t cornersOfCrowd = 12000;
    const Screen& size = screen();
    const Vec2 canvas = size.canvasSize();
    // From canvas units around the middle to pixels from the lower left: at 1500 pixels width, a
    // unit is two pixels, and x = -100 becomes (-100 + 375) / 0.5 = 550.
    const Vec2 from = (area.min + canvas / 2.0f) / size.unitsPerPixel();
    const Vec2 to = (area.max + canvas / 2.0f) / size.unitsPerPixel();
    // Outwards to whole pixels, since the scissor knows no others: 10.2 to 20.7 becomes 10 to 21.
    const Vec2 first{std::floor(from.x), std::floor(from.y)}, end{std::ceil(to.x), std::ceil(to.y)};
    glViewport(size.beside, 0, size.width, size.height);
    glEnable(GL_SCISSOR_TEST);
    glScissor(size.beside + static_cast<int>(first.x), static_cast<int>(first.y),
              static_cast<int>(end.x - first.x), static_cast<int>(end.y - first.y));
    glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
    glClear(GL_COLOR_BUFFER_BIT);
    // Of whole pixels: what only reaches into their rest has been wiped, too.
    collectTriangles(
        {first * size.unitsPerPixel() - canvas / 2.0f, end * size.unitsPerPixel() - canvas / 2.0f});
    if (triangles.empty()) return;
    send(GL_ELEMENT_ARRAY_BUFFER, triangles);
    std::size_t drawn = 0;
    bool isPlain = false;
    // Each turn is where a run ends, and the first run belongs to the long shader, even if it is
    // empty.
    for (const std::size_t turn : turns) {
        drawTriangles(isPlain ? plainPictures : everything, drawn, turn);
        // Without a graphics card other cores paint the ground while this one prepares a crowd.
        if (isPlain && drawn == 0 && triangles.size() > cornersOfCrowd) glFlush();
        drawn = turn;
        isPlain = !isPlain;
    }
}

void Renderer::drawTriangles(const Program& program, std::size_t from, std::size_t to) {
    if (from == to) return;
    const Vec2 canvas = screen().canvasSize();
    glUseProgram(program.number);
    // Half the canvas, 375 units, becomes 1, the edge of what OpenGL shows.
    glUniform2f(program.scale, 2.0f / canvas.x, 2.0f / canvas.y);
    glUniform1f(program.unitsPerPixel, screen().unitsPerPixel());
    glUniform1iv(program.layers, PageTexture::mostPages, pages.layers().data());
    glDrawElements(GL_TRIANGLES, static_cast<int>(to - from), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(from * sizeof(std::uint32_t)));
    ++calls;
}

// Gathers the indices of all shapes that touch the area, and where the shaders change. Short plain
// runs stay with their neighbours, since the long shader can paint them as well. With 600 plain
// corners, 60 others, 120 plain and 30 others, turns becomes 0, 600, 810: an empty run, the plain
// ground, then all the rest in one call.
void Renderer::collectTriangles(const Rect& area) {
    triangles.clear();
    turns.clear();
    std::size_t plainFrom = 0;
    const auto endPlain = [&](std::size_t to) {
        constexpr std::size_t worthACall = 300;  // fewer corners are not, but the ground always is
        if (plainFrom == 0 || to - plainFrom >= worthACall) turns.insert(turns.end(), {plainFrom, to});
    };
    std::uint32_t first = 0;
    // first moves on in the loop's head, so that shapes passed over by continue are counted, too.
    for (std::size_t shape = 0; shape < shown.size(); first = shown.ends[shape++]) {
        if (!shown.bounds(shape).overlaps(area)) continue;
        const bool isPlain = isPlainPicture(shown.vertices[first]);
        if (!isPlain) endPlain(triangles.size());
        // A fan around the first corner, which needs convex shapes: four corners give 0 1 2 and 0
        // 2 3.
        for (std::uint32_t corner = first + 2; corner < shown.ends[shape]; ++corner)
            for (const std::uint32_t one : {first, corner - 1, corner}) triangles.push_back(one);
        if (!isPlain) plainFrom = triangles.size();
    }
    endPlain(triangles.size());
    turns.push_back(triangles.size());
}

Pixels Renderer::capture() {
    glFinish();                                           // as in show
    if (!window.keepsPicture()) draw(screen().canvas());  // what was shown has left the back buffer
    const Screen& size = screen();
    const std::size_t row = 4ull * size.width;
    Pixels image{size.width, size.height, std::vector<std::uint8_t>(row * size.height)};
    glReadPixels(size.beside, 0, size.width, size.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    // OpenGL delivers the lowest row first, Pixels has the top one first. A middle row stays where
    // it is.
    for (std::size_t top = 0, bottom = size.height - 1; top < bottom; ++top, --bottom) {
        std::swap_ranges(&image.pixels[top * row], &image.pixels[top * row] + row,
                         &image.pixels[bottom * row]);
    }
    // Blending leaves some alpha in the window that means nothing for a finished picture.
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}
