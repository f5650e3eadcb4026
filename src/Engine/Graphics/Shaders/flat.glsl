// Unlit triangles and sprites; colours are multiplied by their alpha.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
uniform mat4 viewProjection;
out vec2 at;
out vec4 color;

void main()
{
    at = texel;
    color = tint;
    gl_Position = viewProjection * vec4(position, 1.0);
}
#else
uniform sampler2D sheet;
in vec2 at;
in vec4 color;
out vec4 result;

void main()
{
    result = texture(sheet, at) * color;
}
#endif
