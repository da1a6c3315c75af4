#include "draw/Shader.h"

#include "base/Log.h"
#include "draw/Renderer.h"

#include <GLES2/gl2.h>
#include <cstddef>

namespace engine {

namespace {
constexpr const char* vertexSource = R"(
attribute vec2 a_position;
attribute vec2 a_area;
attribute vec4 a_color;
attribute float a_texture;
uniform vec2 u_toClip;
varying vec2 v_area;
varying vec4 v_color;
varying float v_texture;
void main()
{
    gl_Position = vec4(a_position * u_toClip - 1.0, 0.0, 1.0);
    v_area = a_area;
    v_color = a_color;
    v_texture = a_texture;
}
)";

// Samplers can't be picked by a number in this version of the language, hence the chain of ifs.
std::string fragmentSource(int textures, int grayFrom, int noTexture)
{
    std::string source = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
varying vec2 v_area;
varying vec4 v_color;
varying float v_texture;
uniform float u_threshold;
)";
    for (int i = 0; i < textures; ++i)
        source += "uniform sampler2D u_texture" + std::to_string(i) + ";\n";
    const std::string gray = std::to_string(grayFrom) + ".0", none = std::to_string(noTexture) + ".0";
    source += "void main()\n{\n    vec4 color = vec4(1.0);\n    bool gray = v_texture > " + gray
        + " - 0.5 && v_texture < " + none + " - 0.5;\n    float slot = gray ? v_texture - " + gray
        + " : v_texture;\n";
    for (int i = 0; i < textures; ++i)
        source += std::string(i ? "    else " : "    ") + "if (slot < " + std::to_string(i)
            + ".5) color = texture2D(u_texture" + std::to_string(i) + ", v_area);\n";
    source += R"(    color *= v_color;
    if (gray) color.rgb = vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114)));
    if (color.a <= u_threshold) discard;
    gl_FragColor = color;
}
)";
    return source;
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

Shader::Shader(int textures, int grayFrom, int noTexture)
    : m_program(glCreateProgram())
{
    const GLuint vertex = compile(GL_VERTEX_SHADER, vertexSource);
    const GLuint fragment =
        compile(GL_FRAGMENT_SHADER, fragmentSource(textures, grayFrom, noTexture).c_str());
    glAttachShader(m_program, vertex);
    glAttachShader(m_program, fragment);
    GLuint place = 0;
    for (const char* name : {"a_position", "a_area", "a_color", "a_texture"})
        glBindAttribLocation(m_program, place++, name);
    glLinkProgram(m_program);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    glUseProgram(m_program);
    for (int i = 0; i < textures; ++i)
        glUniform1i(glGetUniformLocation(m_program, ("u_texture" + std::to_string(i)).c_str()), i);
    m_toClip = glGetUniformLocation(m_program, "u_toClip");
    m_threshold = glGetUniformLocation(m_program, "u_threshold");
}

Shader::~Shader() { glDeleteProgram(m_program); }

void Shader::use(Size designSize, float alphaThreshold) const
{
    using Vertex = Renderer::Vertex;
    glUseProgram(m_program);
    glUniform2f(m_toClip, 2 / designSize.width, 2 / designSize.height);
    glUniform1f(m_threshold, alphaThreshold);
    const auto attribute = [](GLuint place, int count, GLenum type, GLboolean normalized,
                               std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(
            place, count, type, normalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, x));
    attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
    attribute(3, 1, GL_FLOAT, GL_FALSE, offsetof(Vertex, texture));
}

} // namespace engine
