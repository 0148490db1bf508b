#include "engine/render/Renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cassert>
#include <cstddef>
#include <cstring>
#include <stdexcept>
#include <string>

namespace {
Pages* currentPages = nullptr;
constexpr int spares = 2;  // what a scene may ask for later, without growing

// The values of a shape are the same in all its corners, but for the tint, which may fade.
constexpr const char* vertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 inPage;
layout(location = 2) in vec4 color;
layout(location = 3) in uvec4 kind;  // page, channel, grey, glow
layout(location = 4) in vec2 field;  // edge or gain, sharp
uniform vec2 scale;
uniform float unitsPerPixel;
uniform int layers[64];  // where each page lies
out highp vec3 at;
out highp vec4 tint;
flat out highp vec4 mask;
flat out highp float edge, sharp, grey, gain, glow;
void main() {
    bool isPicture = kind.y == 0u;
    gl_Position = vec4(place * scale, 0.0, 1.0);
    at = vec3(inPage, float(layers[kind.x]));
    mask = vec4(equal(uvec4(kind.y), uvec4(1u, 2u, 3u, 4u)));
    edge = field.x;
    sharp = field.y / unitsPerPixel;
    grey = isPicture ? float(kind.z) / 255.0 : -1.0;
    gain = isPicture ? field.x : 1.0;
    glow = float(kind.w) / 255.0;
    tint = vec4(color.rgb * gain, color.a);
}
)";

constexpr const char* fragmentShader = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray pages;
in vec3 at;
in vec4 tint;
flat in vec4 mask;
flat in float edge, sharp, grey, gain, glow;
out vec4 result;
void main() {
    vec4 c = texture(pages, at, -0.5);  // a smaller level from half the size on; earlier ones look soft
    float cover = clamp((dot(c, mask) - edge) * sharp + 0.5, 0.0, 1.0);
    vec4 p = grey < 0.0 ? vec4(cover) : vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), grey), c.a);
    vec3 lit = p.rgb * tint.rgb - max(gain - 1.0, 0.0) * 0.16 * tint.a * p.a;  // keeps the ink outline dark
    result = vec4(clamp(lit, 0.0, p.a * tint.a), p.a * tint.a * (1.0 - glow));
}
)";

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

Renderer::Renderer(Window& window) : window(window) {
    layerOf.fill(-1);
    makeProgram();
    makeBuffers();
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    currentPages = this;
}

Renderer::~Renderer() {
    currentPages = nullptr;
    glDeleteTextures(1, &pagesTexture);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteVertexArrays(1, &vertexArray);
    glDeleteProgram(program);
}

void Renderer::makeProgram() {
    program = glCreateProgram();
    for (const auto& [kind, source] :
         {std::pair{GL_VERTEX_SHADER, vertexShader}, {GL_FRAGMENT_SHADER, fragmentShader}}) {
        const unsigned shader = compile(static_cast<unsigned>(kind), source);
        glAttachShader(program, shader);
        glDeleteShader(shader);  // with the program
    }
    glLinkProgram(program);
    glUseProgram(program);
    scaleUniform = glGetUniformLocation(program, "scale");
    unitsUniform = glGetUniformLocation(program, "unitsPerPixel");
    layersUniform = glGetUniformLocation(program, "layers");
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

bool Renderer::differs(const DrawList& list, const std::vector<std::uint32_t>& triangles) const {
    const auto isSame = [](const auto& one, const auto& other) {
        return one.size() == other.size() &&
               std::memcmp(one.data(), other.data(), one.size() * sizeof one[0]) == 0;
    };
    return !isSame(list.vertices(), shownVertices) || !isSame(triangles, shownTriangles);
}

bool Renderer::show(DrawList& list) {
    const std::vector<std::uint32_t>& triangles = list.triangles();
    const bool isNew = differs(list, triangles);
    if (window.wantsPicture()) isStale = true;
    if (!isNew && !isStale) return false;
    glFinish();  // one frame at a time: a driver that queues them keeps all that they were drawn from
    if (isNew) {
        shownVertices = list.vertices();
        shownTriangles = triangles;
        upload();
    }
    draw();
    window.show();
    isStale = false;
    return true;
}

void Renderer::upload() {
    const auto send = [](unsigned target, const auto& data) {
        glBufferData(target, static_cast<GLsizeiptr>(data.size() * sizeof data[0]), data.data(),
                     GL_STREAM_DRAW);
    };
    send(GL_ARRAY_BUFFER, shownVertices);
    send(GL_ELEMENT_ARRAY_BUFFER, shownTriangles);
}

void Renderer::draw() {
    const Screen& size = screen();
    const Vec2 canvas = size.canvasSize();
    glViewport(0, 0, size.width, size.height);
    glClearColor(0.0f, 0.0f, 0.0f, 1.0f);
    glClear(GL_COLOR_BUFFER_BIT);
    if (shownTriangles.empty()) return;
    glUniform2f(scaleUniform, 2.0f / canvas.x, 2.0f / canvas.y);
    glUniform1f(unitsUniform, size.unitsPerPixel());
    glUniform1iv(layersUniform, mostPages, layerOf.data());
    glDrawElements(GL_TRIANGLES, static_cast<int>(shownTriangles.size()), GL_UNSIGNED_INT, nullptr);
    ++calls;
}

Pixels Renderer::capture() {
    glFinish();  // as in show
    draw();      // what was shown has left the back buffer
    const Screen& size = screen();
    const std::size_t row = 4ull * size.width;
    Pixels image{size.width, size.height, std::vector<std::uint8_t>(row * size.height)};
    glReadPixels(0, 0, size.width, size.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    for (std::size_t top = 0, bottom = size.height - 1; top < bottom; ++top, --bottom) {
        std::swap_ranges(&image.pixels[top * row], &image.pixels[top * row] + row,
                         &image.pixels[bottom * row]);
    }
    for (std::size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) image.pixels[alpha] = 255;
    return image;
}

// ---- pages ----

namespace {
// Hands out numbers where nothing is drawn, as in tests of the rules.
class NoPages final : public Pages {
    void reserve(int) override {}
    void fit(int) override {}
    int add() override { return count++; }
    void remove(int) override {}
    void write(int, int, int, int, int, const std::uint8_t*) override {}
    void fill(int, const std::uint8_t*) override {}
    int count = 0;
};

// The mean of four pixels each.
std::vector<std::uint8_t> halved(const std::uint8_t* pixels, int width, int height) {
    std::vector<std::uint8_t> half(4ull * (width / 2) * (height / 2));
    std::uint8_t* to = half.data();
    for (int y = 0; y + 1 < height; y += 2) {
        for (int x = 0; x + 1 < width; x += 2) {
            const std::uint8_t* const upper = pixels + 4ull * (static_cast<std::size_t>(y) * width + x);
            const std::uint8_t* const lower = upper + 4ull * width;
            for (int i = 0; i < 4; ++i) {
                *to++ =
                    static_cast<std::uint8_t>((upper[i] + upper[i + 4] + lower[i] + lower[i + 4] + 2) / 4);
            }
        }
    }
    return half;
}

void writeLevel(int level, int layer, int x, int y, int width, int height, const std::uint8_t* pixels) {
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, x, y, layer, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels);
}
}  // namespace

Pages& Pages::current() {
    static NoPages none;
    return currentPages ? *currentPages : none;
}

int Renderer::freePages() const { return static_cast<int>(std::count(pageAt.begin(), pageAt.end(), -1)); }

void Renderer::reserve(int count) {
    if (const int missing = count - freePages(); missing > 0)
        resize(static_cast<int>(pageAt.size()) + missing);
}

// What is not needed goes before anything new comes: both at once may be more than the phone has.
void Renderer::fit(int count) {
    const int all = static_cast<int>(pageAt.size()), inUse = all - freePages(), wanted = inUse + count;
    if (all >= wanted && all <= wanted + spares) return;
    if (inUse < all) resize(inUse);
    resize(wanted + spares);
}

int Renderer::add() {
    reserve(1);
    const auto layer = std::find(pageAt.begin(), pageAt.end(), -1);
    const auto page = std::find(layerOf.begin(), layerOf.end(), -1);
    assert(page != layerOf.end());
    *layer = static_cast<int>(page - layerOf.begin());
    *page = static_cast<int>(layer - pageAt.begin());
    clear(*page);
    return *layer;
}

void Renderer::clear(int layer) {
    unsigned target = 0;
    glGenFramebuffers(1, &target);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
    glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
    for (int level = 0; level < levels; ++level) {
        glFinish();  // as in show
        glFramebufferTextureLayer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, pagesTexture, level, layer);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &target);
}

void Renderer::remove(int page) { pageAt[std::exchange(layerOf[page], -1)] = -1; }

// A texture keeps its size: another one takes over what the old one holds.
void Renderer::resize(int count) {
    unsigned next = 0;
    glGenTextures(1, &next);
    glBindTexture(GL_TEXTURE_2D_ARRAY, next);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, GL_RGBA8, size, size, std::max(count, 1));
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    takeOverPages();
    glDeleteTextures(1, &pagesTexture);
    pagesTexture = next;
    pageAt.resize(count, -1);
}

// Into the texture that is bound, side by side.
void Renderer::takeOverPages() {
    unsigned reader = 0;
    glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
    int next = 0;
    for (const int page : std::exchange(pageAt, {})) {
        if (page < 0) continue;
        const int layer = std::exchange(layerOf[page], next++);
        for (int level = 0; level < levels; ++level) {
            glFinish();  // as in show; before the first copy, too, or the old pages stay for good
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, pagesTexture, level, layer);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layerOf[page], 0, 0, size >> level,
                                size >> level);
        }
        pageAt.push_back(page);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &reader);
}

void Renderer::write(int page, int x, int y, int width, int height, const std::uint8_t* pixels) {
    assert(page >= 0 && layerOf[page] >= 0);
    assert(x >= 0 && y >= 0 && x + width <= size && y + height <= size);
    isStale = true;
    writeLevel(0, layerOf[page], x, y, width, height, pixels);
    std::vector<std::uint8_t> smaller;
    for (int level = 1; level < levels && width > 1 && height > 1; ++level) {
        smaller = halved(level == 1 ? pixels : smaller.data(), width, height);
        width /= 2;
        height /= 2;
        writeLevel(level, layerOf[page], x >> level, y >> level, width, height, smaller.data());
    }
}

void Renderer::fill(int page, const std::uint8_t* allLevels) {
    assert(page >= 0 && layerOf[page] >= 0);
    isStale = true;
    for (int level = 0; level < levels; ++level) {
        const int side = size >> level;
        writeLevel(level, layerOf[page], 0, 0, side, side, allLevels);
        allLevels += 4ull * side * side;
    }
}
