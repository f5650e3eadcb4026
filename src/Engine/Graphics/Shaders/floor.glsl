// A level surface with a repeating picture.
#ifdef VERTEX
layout(location = 0) in vec2 corner;
uniform mat4 world;
uniform mat4 viewProjection;
uniform vec2 reach;
uniform vec2 scale;
uniform vec2 offset;
out vec2 at;

void main()
{
    vec2 place = corner * reach;
    at = vec2(place.x, -place.y) * scale + 0.5 + offset;
    gl_Position = viewProjection * (world * vec4(place.x, 0.0, place.y, 1.0));
}
#else
uniform sampler2D picture;
in vec2 at;
out vec4 result;

void main()
{
    result = vec4(texture(picture, at).rgb, 1.0);
}
#endif
