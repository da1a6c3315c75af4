/*
 * Builds the shader programs and feeds them. The constructor compiles a fragment source put
 * together for its kind and links it with the common vertex source. Before drawing, use selects
 * the program and sets its uniforms, and readVertices points the attributes into the bound vertex
 * buffer. Attribute places are the same in each program, so these two may come in either order.
 */
#include "draw/Shader.h"

#include "base/Log.h"
#include "draw/Renderer.h"

#include <GLES2/gl2.h>
#include <cstddef>

namespace engine {

namespace {
// u_toClip is 2 / design size: on a stage 800 wide, x 400 becomes 400 x 2 / 800 - 1 = 0, the
// middle.
constexpr const char* vertexSource = R"(
attribute vec2 a_position;
attribute vec2 a_area;
attribute vec4 a_color;
uniform vec2 u_toClip;
varying vec2 v_area;
varying vec4 v_color;
void main()
{
    gl_Position = vec4(a_position * u_toClip - 1.0, 0.0, 1.0);
    v_area = a_area;
    v_color = a_color;
}
)";

std::string fragmentSource(Shader::Kind kind, bool cutsOut)
{
    std::string source = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
varying vec2 v_area;
varying vec4 v_color;
uniform sampler2D u_texture;
uniform float u_threshold;
void main()
{
    vec4 color = )";
    source += kind == Shader::Kind::Plain ? "v_color;\n"
        : kind == Shader::Kind::Picture   ? "texture2D(u_texture, v_area);\n"
                                          : "texture2D(u_texture, v_area) * v_color;\n";
    // Comes after the tint, of which only the brightness remains. The sum is linear, so
    // premultiplied colours stay premultiplied.
    if (kind == Shader::Kind::GrayPicture)
        source += "    color.rgb = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));\n";
    // Alpha equal to the threshold is dropped too: at 0 only wholly transparent pixels go.
    if (cutsOut)
        source += "    if (color.a <= u_threshold) discard;\n";
    return source + "    gl_FragColor = color;\n}\n";
}

GLuint compile(GLenum kind, const char* source)
{
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (!done) {
        char reason[512] = "";
        glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
        logFault(reason);
    }
    return shader;
}
} // namespace

Shader::Shader(Kind kind, bool cutsOut)
    : m_program(glCreateProgram())
{
    const GLuint vertex = compile(GL_VERTEX_SHADER, vertexSource);
    const GLuint fragment = compile(GL_FRAGMENT_SHADER, fragmentSource(kind, cutsOut).c_str());
    glAttachShader(m_program, vertex);
    glAttachShader(m_program, fragment);
    GLuint place = 0;
    // Counted 0, 1, 2, as readVertices expects. The places take effect only when linking, so they
    // are bound before it.
    for (const char* name : {"a_position", "a_area", "a_color"})
        glBindAttribLocation(m_program, place++, name);
    glLinkProgram(m_program);
    // Only marks them: they live on until the program they are attached to is deleted.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    m_toClip = glGetUniformLocation(m_program, "u_toClip");
    // Can be -1 in a program that discards nothing, as unused uniforms may be removed. Setting it
    // then does nothing.
    m_threshold = glGetUniformLocation(m_program, "u_threshold");
}

Shader::~Shader() { glDeleteProgram(m_program); }

void Shader::readVertices(std::size_t first)
{
    using Vertex = Renderer::Vertex;
    const auto attribute = [first](GLuint place, int count, GLenum type, GLboolean normalized,
                               std::size_t offset) {
        glEnableVertexAttribArray(place);
        // With a buffer bound, the pointer is an offset in bytes. Moving it by `first` vertices
        // lets the indices begin at 0.
        glVertexAttribPointer(place, count, type, normalized, sizeof(Vertex),
            reinterpret_cast<const void*>(first * sizeof(Vertex) + offset));
    };
    attribute(0, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, x));
    attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, u));
    // Normalized, so bytes of 0 to 255 reach the shader as 0 to 1.
    attribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
}

void Shader::use(Size designSize, float alphaThreshold) const
{
    glUseProgram(m_program);
    glUniform2f(m_toClip, 2 / designSize.width, 2 / designSize.height);
    glUniform1f(m_threshold, alphaThreshold);
}

} // namespace engine
