#include "engine/platform/GraphicsDevice.h"

#include <EGL/egl.h>
#include <GLES3/gl3.h>

#include <algorithm>
#include <atomic>
#include <bit>
#include <cstring>
#include <optional>
#include <utility>

#include "engine/base/Log.h"

struct GraphicsDevice::Inner {
    GLuint vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
    int windowWidth = 0, windowHeight = 0;
    std::atomic<size_t> textureBytes = 0;

    // What the device was told last, so as not to tell it twice.
    GLuint program = 0;
    int unit = 0;
    GLuint textures[4] = {};
    std::optional<Blend> blend;
    std::optional<Stencil> stencil;
    std::optional<PixelRect> scissor;

    void Bind(int wantedUnit, GLuint texture) {
        if (unit != wantedUnit) glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(wantedUnit));
        unit = wantedUnit;
        if (textures[unit] == texture) return;
        textures[unit] = texture;
        glBindTexture(GL_TEXTURE_2D, texture);
    }
};

struct DeviceTexture {
    std::weak_ptr<GraphicsDevice::Inner> device;
    TextureLayout layout;
    GLuint texture = 0, frame = 0, masks = 0;

    DeviceTexture(std::weak_ptr<GraphicsDevice::Inner> onDevice, const TextureLayout& layout) : device(std::move(onDevice)), layout(layout) {
        if (auto alive = device.lock()) alive->textureBytes += layout.BytesOnDevice();
    }

    ~DeviceTexture() {
        auto alive = device.lock();
        if (!alive) return;   // all went with the device
        alive->textureBytes -= layout.BytesOnDevice();
        for (GLuint& known : alive->textures)
            if (known == texture) known = 0;
        glDeleteTextures(1, &texture);
        if (frame) glDeleteFramebuffers(1, &frame);
        if (masks) glDeleteRenderbuffers(1, &masks);
    }
};

struct DeviceShader {
    std::weak_ptr<GraphicsDevice::Inner> device;
    GLuint program = 0;

    ~DeviceShader() {
        auto alive = device.lock();
        if (!alive) return;
        if (alive->program == program) alive->program = 0;
        glDeleteProgram(program);
    }
};

static const char* const kAttributes[] = {"position", "uv", "place", "color"};

GraphicsDevice::GraphicsDevice() { StartAnew(); }

void GraphicsDevice::StartAnew() {
    const auto before = std::exchange(inner, std::make_shared<Inner>());
    if (before) SetWindowSize(before->windowWidth, before->windowHeight);
    ++starts;
    glGenVertexArrays(1, &inner->vertexArray);
    glBindVertexArray(inner->vertexArray);
    glGenBuffers(1, &inner->vertexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, inner->vertexBuffer);
    glGenBuffers(1, &inner->indexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, inner->indexBuffer);
    auto attribute = [](GLuint index, int size, GLenum type, GLboolean normalized, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, size, type, normalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
    attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv));
    attribute(2, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, place));
    attribute(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    glEnable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

GraphicsDevice::~GraphicsDevice() {
    glDeleteBuffers(1, &inner->vertexBuffer);
    glDeleteBuffers(1, &inner->indexBuffer);
    glDeleteVertexArrays(1, &inner->vertexArray);
}

static std::string Text(GLenum name) {
    auto* text = reinterpret_cast<const char*>(glGetString(name));
    return text ? text : "";
}
std::string GraphicsDevice::Name() const { return Text(GL_RENDERER); }

// --- textures

static GLenum FormatOf(const TextureLayout& layout) { return layout.format == PixelFormat::Alpha ? GL_RED : GL_RGBA; }

// For the texture that is bound. It gets exactly the memory that it needs: otherwise some drivers take a third more, for
// smaller copies that may never come, or as much again while these are made.
static void FillTexture(const TextureLayout& layout, const void* pixels) {
    const bool mipmapped = layout.filter == Filter::Mipmapped;
    const int sizes = mipmapped ? std::bit_width(static_cast<unsigned>(std::max(layout.width, layout.height))) : 1;
    glTexStorage2D(GL_TEXTURE_2D, sizes, layout.format == PixelFormat::Alpha ? GL_R8 : GL_RGBA8, layout.width, layout.height);
    if (pixels) glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, layout.width, layout.height, FormatOf(layout), GL_UNSIGNED_BYTE, pixels);
    if (layout.format == PixelFormat::Alpha)
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);

    const GLint filter = layout.filter == Filter::Sharp ? GL_NEAREST : GL_LINEAR;
    const GLint wrap = layout.wrap == Wrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmapped ? GL_LINEAR_MIPMAP_LINEAR : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    if (mipmapped && pixels) glGenerateMipmap(GL_TEXTURE_2D);
}

std::shared_ptr<DeviceTexture> GraphicsDevice::MakeTexture(const TextureLayout& layout, const void* pixels) {
    auto made = std::make_shared<DeviceTexture>(inner, layout);
    glGenTextures(1, &made->texture);
    inner->Bind(0, made->texture);
    FillTexture(layout, pixels);
    if (layout.isTarget) {
        GLint before = 0;
        glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
        glGenFramebuffers(1, &made->frame);
        glBindFramebuffer(GL_FRAMEBUFFER, made->frame);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, made->texture, 0);
        glGenRenderbuffers(1, &made->masks);
        glBindRenderbuffer(GL_RENDERBUFFER, made->masks);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, layout.width, layout.height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, made->masks);
        if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
            Log::Error("A texture of {} x {} pixels can't be drawn into", layout.width, layout.height);
        glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
    }
    return made;
}

void GraphicsDevice::Update(DeviceTexture& texture, const PixelRect& area, const void* pixels, int rowPixels) {
    auto alive = texture.device.lock();
    if (!alive) return;
    alive->Bind(0, texture.texture);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, rowPixels);
    glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, FormatOf(texture.layout), GL_UNSIGNED_BYTE, pixels);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    const bool isLastRow = area.y + area.height == texture.layout.height;   // what is large comes a few rows at a time
    if (texture.layout.filter == Filter::Mipmapped && isLastRow) glGenerateMipmap(GL_TEXTURE_2D);
}

size_t GraphicsDevice::TextureBytes() const { return inner->textureBytes; }
bool GraphicsDevice::Owns(const DeviceTexture* texture) const { return texture && texture->device.lock() == inner; }

// --- on another thread

struct TextureMaker::Context {
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLSurface surface = EGL_NO_SURFACE;   // not every system lets a thread work without one
    EGLContext context = EGL_NO_CONTEXT;
    bool isCurrent = false;

    // One that has its textures in common with the context of this thread.
    bool Open() {
        display = eglGetCurrentDisplay();
        const EGLContext shared = eglGetCurrentContext();
        EGLint number = 0, count = 0;
        EGLConfig config = nullptr;
        if (!shared || !eglQueryContext(display, shared, EGL_CONFIG_ID, &number)) return false;
        const EGLint wanted[] = {EGL_CONFIG_ID, number, EGL_NONE}, version[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
        if (!eglChooseConfig(display, wanted, &config, 1, &count) || count < 1) return false;
        context = eglCreateContext(display, config, shared, version);
        const char* extensions = eglQueryString(display, EGL_EXTENSIONS);
        if (!context || (extensions && std::strstr(extensions, "EGL_KHR_surfaceless_context"))) return context;
        const EGLint size[] = {EGL_WIDTH, 1, EGL_HEIGHT, 1, EGL_NONE};
        surface = eglCreatePbufferSurface(display, config, size);
        return surface;
    }
    ~Context() {
        if (context) eglDestroyContext(display, context);
        if (surface) eglDestroySurface(display, surface);
    }
};

std::unique_ptr<TextureMaker> TextureMaker::For(const GraphicsDevice& device) {
    std::unique_ptr<TextureMaker> maker(new TextureMaker);
    maker->device = device.inner;
    maker->context = std::make_unique<Context>();
    return maker->context->Open() ? std::move(maker) : nullptr;
}
TextureMaker::~TextureMaker() = default;

std::shared_ptr<DeviceTexture> TextureMaker::Make(const TextureLayout& layout, const void* pixels) {
    Context& own = *context;
    if (!own.isCurrent) own.isCurrent = eglMakeCurrent(own.display, own.surface, own.surface, own.context);
    if (!own.isCurrent) return nullptr;
    auto made = std::make_shared<DeviceTexture>(device, layout);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glGenTextures(1, &made->texture);
    glBindTexture(GL_TEXTURE_2D, made->texture);
    FillTexture(layout, pixels);
    glFinish();   // the other thread may draw with it from now on
    return made;
}

void TextureMaker::Leave() {
    if (!context->isCurrent) return;
    eglMakeCurrent(context->display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglReleaseThread();
}

// --- shaders

static GLuint Compile(GLenum kind, std::string_view code, std::string_view name) {
    GLuint shader = glCreateShader(kind);
    const char* text = code.data();
    auto length = static_cast<GLint>(code.size());
    glShaderSource(shader, 1, &text, &length);
    glCompileShader(shader);
    GLint fine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    if (fine) return shader;
    char words[1000] = "";
    glGetShaderInfoLog(shader, sizeof(words), nullptr, words);
    Log::Error("Shader {}: {}", name, words);
    glDeleteShader(shader);
    return 0;
}

std::shared_ptr<DeviceShader> GraphicsDevice::MakeShader(std::string_view name, std::string_view vertexCode,
                                                         std::string_view fragmentCode) {
    GLuint vertex = Compile(GL_VERTEX_SHADER, vertexCode, name);
    GLuint fragment = Compile(GL_FRAGMENT_SHADER, fragmentCode, name);
    auto made = std::make_shared<DeviceShader>();
    made->device = inner;
    made->program = glCreateProgram();
    GLint fine = 0;
    if (vertex && fragment) {
        glAttachShader(made->program, vertex);
        glAttachShader(made->program, fragment);
        for (GLuint i = 0; i < std::size(kAttributes); ++i) glBindAttribLocation(made->program, i, kAttributes[i]);
        glLinkProgram(made->program);
        glGetProgramiv(made->program, GL_LINK_STATUS, &fine);
        if (!fine) {
            char words[1000] = "";
            glGetProgramInfoLog(made->program, sizeof(words), nullptr, words);
            Log::Error("Shader {}: {}", name, words);
        }
    }
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    return fine ? made : nullptr;
}

int GraphicsDevice::FindUniform(const DeviceShader& shader, const char* name) const {
    return glGetUniformLocation(shader.program, name);
}

// --- drawing

void GraphicsDevice::SetWindowSize(int width, int height) {
    inner->windowWidth = width;
    inner->windowHeight = height;
}

void GraphicsDevice::DrawInto(DeviceTexture* target) {
    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->frame : 0);
    if (target) glViewport(0, 0, target->layout.width, target->layout.height);
    else glViewport(0, 0, inner->windowWidth, inner->windowHeight);
}

void GraphicsDevice::Clear(Color color) {
    SetScissor(nullptr);
    SetStencil({});
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

// A new block of memory each time: the device may still read the last one.
void GraphicsDevice::LoadVertices(const Vertex* vertices, size_t count) {
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(Vertex)), vertices, GL_STREAM_DRAW);
    statistics.vertices += static_cast<int>(count);
}
void GraphicsDevice::LoadIndices(const uint32_t* indices, size_t count) {
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(uint32_t)), indices, GL_STREAM_DRAW);
}

void GraphicsDevice::Use(const DeviceShader& shader) {
    if (inner->program == shader.program) return;
    inner->program = shader.program;
    glUseProgram(shader.program);
}
void GraphicsDevice::SetUniform(int uniform, float value) { glUniform1f(uniform, value); }
void GraphicsDevice::SetUniform(int uniform, Color value) { glUniform4fv(uniform, 1, &value.r); }
void GraphicsDevice::SetUniform(int uniform, const Matrix& value) { glUniformMatrix4fv(uniform, 1, GL_FALSE, value.m); }
void GraphicsDevice::SetUniform(int uniform, int textureUnit) { glUniform1i(uniform, textureUnit); }

void GraphicsDevice::SetTexture(int unit, const DeviceTexture& texture) {
    if (inner->textures[unit] != texture.texture) inner->Bind(unit, texture.texture);
}

void GraphicsDevice::SetBlend(Blend blend) {
    if (inner->blend == blend) return;
    inner->blend = blend;
    switch (blend) {
        case Blend::Normal: return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        case Blend::Additive: return glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
        case Blend::Multiply: return glBlendFuncSeparate(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    }
}

void GraphicsDevice::SetStencil(Stencil stencil) {
    if (inner->stencil == stencil) return;
    inner->stencil = stencil;
    bool draws = stencil.use == StencilUse::Keep;
    glColorMask(draws, draws, draws, draws);
    if (draws && !stencil.level) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, stencil.level, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, draws ? GL_KEEP : stencil.use == StencilUse::Raise ? GL_INCR
                                                                                     : GL_DECR);
}

void GraphicsDevice::SetScissor(const PixelRect* area) {
    PixelRect wanted = area ? *area : PixelRect{0, 0, -1, -1};
    if (inner->scissor == wanted) return;
    inner->scissor = wanted;
    if (!area) return glDisable(GL_SCISSOR_TEST);
    glEnable(GL_SCISSOR_TEST);
    glScissor(area->x, area->y, area->width, area->height);
}

void GraphicsDevice::Draw(size_t firstIndex, size_t count) {
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
    ++statistics.drawCalls;
    statistics.triangles += static_cast<int>(count / 3);
}

void GraphicsDevice::Finish() { glFinish(); }

void GraphicsDevice::ReadPixels(const PixelRect& area, void* pixels) {
    glReadPixels(area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}
