/*
 * Draws batches of triangles with OpenGL ES 3, limited to the parts of a target that have to be
 * redrawn. draw uploads corners and indices once, then clears each part under a scissor and sends
 * the batches that touch it, in their order, through draw_batch. That takes its program from a
 * cache, which builds shaders on first use from pieces of text: by kind, by hard or smooth edges
 * and by the material's source. The pixel shaders put out colours already multiplied by alpha, and
 * the blending set in draw relies on it. The constructor already needs a current OpenGL context.
 */
#include "kit/machine/renderer.h"

#include "base/log.h"

#include <climits>
#include <cstddef>

namespace kit {

namespace {

// `canvas` holds 2 / size, so x = 640 on a canvas 1280 wide gives 640 * 2 / 1280 - 1 = 0, the
// middle. Colours arrive as 0 to 1 and count in eighths: times 8, a stored 8192 of 65535 is about
// 1.0 and the largest value is 8.0.
constexpr const char* CORNER_SHADER = R"(#version 300 es
layout(location = 0) in vec2 at;
layout(location = 1) in vec2 uv_in;
layout(location = 2) in vec4 color_in;
layout(location = 3) in vec2 inside_in;
layout(location = 4) in vec2 half_in;
layout(location = 5) in vec4 look_in;
layout(location = 6) in vec2 place_in;
layout(location = 7) in float layer_in;
uniform vec2 canvas;
out vec4 tint;
out vec2 uv;
out vec2 inside;
out vec2 place;
flat out vec2 half_size;
flat out vec4 look;
flat out float layer;
void main()
{
    gl_Position = vec4(at * canvas - 1.0, 0.0, 1.0);
    tint = color_in * 8.0;
    uv = uv_in;
    inside = inside_in;
    place = place_in;
    half_size = half_in;
    look = look_in;
    layer = layer_in;
}
)";

// `edge` is the signed distance to a rounded box, negative inside: with half_size (50, 20), radius
// 0 and inside (50, 0), q is (0, -20), edge is 0 and coverage one half. A line width of 4 keeps
// the edges from -4 to 0, so a line lies inside the outline. A negative softness gives the width
// of a smooth falloff, a positive one a lower bound for the width of an ordinary edge.
constexpr const char* PIXEL_HEAD = R"(
precision highp float;
precision highp sampler2DArray;
in vec4 tint;
in vec2 uv;
in vec2 inside;
in vec2 place;
flat in vec2 half_size;
flat in vec4 look; // corner radius, line width, softness, additive
flat in float layer;
out vec4 result;

float coverage()
{
#ifdef HARD_EDGES
    return 1.0;
#endif
    vec2 q = abs(inside) - half_size + look.x;
    float edge = min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - look.x;
    if (look.y > 0.0)
        edge = abs(edge + 0.5 * look.y) - 0.5 * look.y;
    // Over how much of `edge` one pixel of the screen reaches, whichever way the edge runs.
    float width = max(fwidth(edge), 0.6 * look.z);
    float c = clamp(0.5 - edge / (look.z < 0.0 ? -look.z : width), 0.0, 1.0);
    return look.z < 0.0 ? c * c * (3.0 - 2.0 * c) : c;
}
)";

// With additive 1 the alpha written is 0, so the blending keeps all of what lies beneath and adds
// the colour to it.
constexpr const char* SHAPE_PIXEL = R"(
void main()
{
    float a = tint.a * coverage();
    result = vec4(min(tint.rgb, 1.0) * a, a * (1.0 - look.w));
}
)";

constexpr const char* PICTURE_PIXEL = R"(
uniform sampler2DArray source;
void main()
{
    vec4 t = texture(source, vec3(uv, layer), -0.4);
    float a = tint.a * coverage();
    result = vec4(min(t.rgb * tint.rgb, t.a) * a, t.a * a * (1.0 - look.w));
}
)";

constexpr const char* TEXT_PIXEL = R"(
uniform sampler2D source;
void main()
{
    float a = tint.a * texture(source, uv).r;
    result = vec4(min(tint.rgb, 1.0) * a, a * (1.0 - look.w));
}
)";

// screen() reads what copy_screen has stored. For a canvas 1280 wide on a target of 2560 pixels,
// screen_scale.z is 0.5: pixel 1280 becomes design pixel 640, and 640 / 1280 = 0.5 of the copy.
// One scale serves both directions, so target and canvas must have the same proportions.
constexpr const char* MATERIAL_HEAD = R"(
struct Pixel {
    vec4 color;
    vec4 tint;
    vec2 uv;
    vec2 place;
    float alpha;
    float outline;
};
uniform float time;
uniform sampler2D screen_copy;
uniform vec3 screen_scale; // a design pixel as a share of the copy; a screen pixel in design pixels
vec4 screen(vec2 offset)
{
    return vec4(texture(screen_copy, gl_FragCoord.xy * screen_scale.z * screen_scale.xy + offset * screen_scale.xy).rgb, 1.0);
}
)";

// Indexed by kind, like PLAIN and MATERIAL_MAIN, so the three orders must agree. Pictures are
// divided by their alpha here because a material works with plain colours; where alpha is 0 the
// division is skipped.
constexpr const char* MATERIAL_SOURCES[] = {
    "vec4 picture(vec2 at, float halved) { return vec4(1.0); }\n",
    "uniform sampler2DArray source;\nvec4 picture(vec2 at, float halved) { vec4 t = texture(source, "
    "vec3(at, layer), halved); return t.a > 0.0 ? vec4(t.rgb / t.a, t.a) : t; }\n",
    "uniform sampler2D source;\nvec4 picture(vec2 at, float halved) { return vec4(1.0, 1.0, 1.0, "
    "texture(source, at).r); }\n",
};

constexpr const char* MATERIAL_MAIN[] = {
    "float alpha() { return coverage(); }\nfloat outline() { return 0.0; }\n",
    "float alpha() { return coverage(); }\nfloat outline() { return 0.0; }\n",
    "float alpha() { return 1.0; }\nfloat outline() { return look.y; }\n",
};

constexpr const char* MATERIAL_END = R"(
void main()
{
    vec4 own = picture(uv);
    float a = own.a * alpha();
    Pixel pixel = Pixel(vec4(own.rgb * tint.rgb, tint.a * a), tint, uv, place, a, outline());
    vec4 c = shade(pixel);
    result = vec4(min(c.rgb, 1.0) * c.a, c.a * (1.0 - look.w));
}
)";

GLuint compile(GLenum type, const std::string& source)
{
    const GLuint shader = glCreateShader(type);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (!good) {
        char log[2000] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        base::log_error("Renderer: a shader does not compile: %s", log);
    }
    return shader;
}

std::string pixel_source(DrawList::Kind kind, bool hard_edges, const Material* material)
{
    // The define has no line break of its own: PIXEL_HEAD begins with one. #version must stay the
    // very first line.
    std::string source =
        std::string("#version 300 es\n") + (hard_edges ? "#define HARD_EDGES" : "") + PIXEL_HEAD;
    if (!material) {
        constexpr const char* PLAIN[] = {SHAPE_PIXEL, PICTURE_PIXEL, TEXT_PIXEL};
        return source + PLAIN[int(kind)];
    }
    source += MATERIAL_HEAD;
    source += MATERIAL_SOURCES[int(kind)];
    source += "vec4 picture(vec2 at) { return picture(at, -0.4); }\n";
    source += MATERIAL_MAIN[int(kind)];
    // Inputs are declared ahead of the material's source, which uses them. The number of values
    // sets the type: 1 gives float, 3 gives vec3.
    for (const Material::Input& input : material->inputs()) {
        constexpr const char* TYPES[] = {"float", "float", "vec2", "vec3", "vec4"};
        source += std::string("uniform ") + TYPES[std::min<size_t>(input.values.size(), 4)] + " " +
                  input.name + ";\n";
    }
    return source + material->source() + MATERIAL_END;
}

} // namespace

Renderer::Renderer()
{
    glGenVertexArrays(1, &array_);
    glGenBuffers(1, &corners_);
    glGenBuffers(1, &indices_);
    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, corners_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices_);
    const auto field = [](GLuint index, GLint parts, size_t offset, GLenum type = GL_FLOAT) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, parts, type, type != GL_FLOAT, sizeof(Corner),
                              reinterpret_cast<const void*>(offset));
    };
    field(0, 2, offsetof(Corner, at));
    field(1, 2, offsetof(Corner, uv));
    field(2, 4, offsetof(Corner, color), GL_UNSIGNED_SHORT);
    field(3, 2, offsetof(Corner, inside));
    field(4, 2, offsetof(Corner, half));
    // One vec4 takes in radius, line, soft and additive, which must stay neighbours in this order
    // in Corner.
    field(5, 4, offsetof(Corner, radius));
    field(6, 2, offsetof(Corner, place));
    field(7, 1, offsetof(Corner, layer));
    glBindVertexArray(0);
    for (const auto& [sampler, filter] :
         {std::pair{&enlarging_, GL_LINEAR}, {&exact_, GL_NEAREST}}) {
        glGenSamplers(1, sampler);
        for (const GLenum name : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glSamplerParameteri(*sampler, name, filter);
        for (const GLenum name : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glSamplerParameteri(*sampler, name, GL_CLAMP_TO_EDGE);
    }
    texture_storage = &textures;
}

Renderer::~Renderer()
{
    // The pointer aims at a member, so it is cleared before the members are destroyed.
    texture_storage = nullptr;
}

const Renderer::Program& Renderer::program(Kind kind, bool hard_edges, const Material* material)
{
    Programs& programs = programs_[int(kind)][hard_edges];
    // The key is the source alone, empty for no material. Materials with equal source share a
    // program, so they must declare the same inputs, and draw_batch sets the values anew for each
    // batch.
    const std::string_view shade = material ? std::string_view(material->source()) : "";
    if (const auto known = programs.find(shade); known != programs.end())
        return known->second;
    Program& program = programs[std::string(shade)];
    program.id = glCreateProgram();
    for (const GLuint shader :
         {compile(GL_VERTEX_SHADER, CORNER_SHADER),
          compile(GL_FRAGMENT_SHADER, pixel_source(kind, hard_edges, material))}) {
        glAttachShader(program.id, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program.id);
    // glUniform1i acts on the program in use. program_in_use_ is left alone: a new id differs from
    // it, so draw_batch still goes on to set `canvas`.
    glUseProgram(program.id);
    program.canvas = glGetUniformLocation(program.id, "canvas");
    program.time = glGetUniformLocation(program.id, "time");
    program.screen_scale = glGetUniformLocation(program.id, "screen_scale");
    glUniform1i(glGetUniformLocation(program.id, "source"), 0);
    glUniform1i(glGetUniformLocation(program.id, "screen_copy"), 1);
    return program;
}

void Renderer::copy_screen(const Target& target)
{
    glActiveTexture(GL_TEXTURE1);
    if (!screen_)
        glGenTextures(1, &screen_);
    glBindTexture(GL_TEXTURE_2D, screen_);
    if (screen_width_ != target.width || screen_height_ != target.height) {
        screen_width_ = target.width;
        screen_height_ = target.height;
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, target.width, target.height, 0, GL_RGBA,
                     GL_UNSIGNED_BYTE, nullptr);
        // The default filter for shrinking expects mipmaps; without this line the texture would be
        // incomplete and read as black.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, target.width, target.height);
    glActiveTexture(GL_TEXTURE0);
}

void Renderer::draw(const Target& target, std::span<const Fields> parts, Vec2 size,
                    const std::vector<Corner>& corners, std::span<const Batch> batches)
{
    size_t total = 0;
    for (const Batch& batch : batches)
        total += batch.indices.size();
    counts.batches += int(batches.size());
    counts.corners += int(corners.size());

    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    glViewport(0, 0, target.width, target.height);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glActiveTexture(GL_TEXTURE0);
    glClearColor(0, 0, 0, target.ground);

    glBindVertexArray(array_);
    glBindBuffer(GL_ARRAY_BUFFER, corners_);
    // A browser takes a length of 0 for all that follows.
    if (total > 0) {
        glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(),
                     GL_STREAM_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(total * 4), nullptr, GL_STREAM_DRAW);
    }
    size_t offset = 0;
    for (const Batch& batch : batches) {
        if (batch.indices.empty())
            continue;
        glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, GLintptr(offset * 4),
                        GLsizeiptr(batch.indices.size() * 4), batch.indices.data());
        offset += batch.indices.size();
    }

    // Forces `canvas` to be set again, since `size` may differ from that of the last call.
    program_in_use_ = 0;
    for (const Fields& part : parts) {
        // Both ends of a part are inclusive. Neighbouring parts share their border exactly even
        // when the division rounds: the right side of field 4 and the left side of field 5 are
        // both width * 5 / COUNT.
        const int left = target.width * part.left / Fields::COUNT,
                  right = target.width * (part.right + 1) / Fields::COUNT;
        const int top = target.height * part.top / Fields::COUNT,
                  bottom = target.height * (part.bottom + 1) / Fields::COUNT;
        glScissor(left, top, right - left, bottom - top);
        glClear(GL_COLOR_BUFFER_BIT);
        // One bit for each column of the part. With a COUNT of 32, left 4 and right 6, ~0u is
        // shifted right by 29, which leaves binary 111, and then up by 4: bits 4, 5 and 6.
        const uint32_t columns = (~0u >> (Fields::COUNT - 1 - (part.right - part.left)))
                                 << part.left;
        offset = 0;
        for (const Batch& batch : batches) {
            bool here = false;
            for (int y = part.top; y <= part.bottom; y++)
                here = here || (batch.covered[y] & columns) != 0;
            if (here && !batch.indices.empty())
                draw_batch(target, size, batch, offset);
            offset += batch.indices.size();
        }
    }
    // Undone for other OpenGL code: a sampler left bound would override the settings of its
    // textures, and the scissor would cut its drawing.
    glBindSampler(0, 0);
    glBindVertexArray(0);
    glDisable(GL_SCISSOR_TEST);
}

void Renderer::draw_batch(const Target& target, Vec2 size, const Batch& batch, size_t first_index)
{
    const Program& program =
        this->program(batch.kind, batch.detail != Detail::FULL, batch.material.get());
    if (program.id != program_in_use_) {
        glUseProgram(program_in_use_ = program.id);
        glUniform2f(program.canvas, 2 / size.x, 2 / size.y);
    }
    if (batch.material) {
        // Copied anew for each such batch, so that it sees the batches drawn before it in this
        // part.
        if (batch.material->reads_screen())
            copy_screen(target);
        // A float near 3600 still resolves about a quarter of a millisecond, while an ever-growing
        // clock would get coarser. The price is a jump back to 0 each hour.
        if (program.time >= 0)
            glUniform1f(program.time, float(std::fmod(clock, 3600)));
        if (program.screen_scale >= 0)
            glUniform3f(program.screen_scale, 1 / size.x, 1 / size.y, size.x / float(target.width));
        for (const Material::Input& input : batch.material->inputs()) {
            const GLint place = glGetUniformLocation(program.id, input.name.c_str());
            const float* v = input.values.data();
            switch (input.values.size()) {
            case 1:
                glUniform1fv(place, 1, v);
                break;
            case 2:
                glUniform2fv(place, 1, v);
                break;
            case 3:
                glUniform3fv(place, 1, v);
                break;
            case 4:
                glUniform4fv(place, 1, v);
                break;
            }
        }
    }
    if (batch.kind != Kind::SHAPE)
        glBindTexture(batch.kind == Kind::TEXT ? GL_TEXTURE_2D : GL_TEXTURE_2D_ARRAY,
                      batch.texture);
    // Sampler 0 means none: FULL and PLAIN go by the texture's own settings.
    glBindSampler(0, batch.detail == Detail::EXACT      ? exact_
                     : batch.detail == Detail::ENLARGED ? enlarging_
                                                        : 0);
    glDrawElements(GL_TRIANGLES, GLsizei(batch.indices.size()), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first_index * 4));
}

Material::Material(std::string shade, std::vector<Input> inputs, bool reads_screen)
    : source_(std::move(shade)), inputs_(std::move(inputs)), reads_screen_(reads_screen)
{
}

void Material::store(std::string_view name, std::vector<float> values)
{
    // An unknown name or a different number of values changes nothing. The number is fixed because
    // the type of the uniform was derived from it.
    for (Input& input : inputs_)
        if (input.name == name && input.values.size() == values.size())
            input.values = std::move(values);
}

} // namespace kit
