// A level surface with a repeating picture.
#ifdef VERTEX
layout(location = 0) in vec2 corner;
uniform mat4 world;
uniform mat4 viewProjection;
uniform vec2 reach;
uniform vec2 scale;
uniform vec2 offset;
out vec2 at;
#ifdef FOG
uniform vec3 eye;
uniform vec2 fogRange;
out vec3 away;
#endif

void main()
{
    vec2 place = corner * reach;
    at = vec2(place.x, -place.y) * scale + 0.5 + offset;
    vec4 there = world * vec4(place.x, 0.0, place.y, 1.0);
#ifdef FOG
    away = there.xyz - eye;
#endif
    gl_Position = viewProjection * there;
}
#else
uniform sampler2D picture;
uniform vec3 ambientUp;
uniform float cover;
in vec2 at;
#ifdef FOG
uniform vec3 fog;
uniform vec2 fogRange;
in vec3 away;
#endif
out vec4 result;

void main()
{
    vec3 c = texture(picture, at).rgb * ambientUp;
#ifdef FOG
    c = mix(c, fog, clamp((length(away) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0));
#endif
    result = vec4(c, cover);
}
#endif
