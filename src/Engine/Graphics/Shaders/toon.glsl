// Figures and scenery: three flat tones and a warm rim light, all in display space.
// INK draws their outline: back faces, pushed out so far that the line is equally wide at any distance.
// FADES lets one see through both, FOG covers what is far.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 paint;
layout(location = 3) in uvec4 joint;
uniform mat4 joints[JOINTS];
uniform mat4 viewProjection;
uniform vec3 eye;
#ifdef INK
uniform float width;
#else
out vec4 color;
out vec3 facing;
out vec3 towards;
#endif
#ifdef FOG
uniform vec2 fogRange;
out float fogged;
#endif

void main()
{
    mat4 world = joints[joint.w];
    vec3 at = (world * vec4(position, 1.0)).xyz;
#ifdef INK
    at += normalize(mat3(world) * normal) * width * distance(eye, at);
#else
    color = paint;
    facing = mat3(world) * normal;
    towards = normalize(eye - at);
#endif
#ifdef FOG
    fogged = clamp((distance(eye, at) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0);
#endif
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
out vec4 result;
uniform float cover;
#ifdef FOG
uniform vec3 fog;
in float fogged;
#endif

#ifdef FADES
uniform float opacity;
#endif

#ifdef INK
uniform vec3 ink;

vec3 shade()
{
    return ink;
}
#else
uniform vec3 light;
uniform vec4 highlight;
uniform vec3 ambientUp, ambientSide, ambientDown;
in vec4 color;
in vec3 facing;
in vec3 towards;

vec3 shade()
{
    vec3 base = color.rgb;
    vec3 n = normalize(facing);
    float d = dot(n, light);
    vec3 dark = base * vec3(0.60, 0.54, 0.74);
    vec3 lit = base * 1.10 + vec3(0.045, 0.035, 0.010);
    vec3 c = mix(mix(dark, base, smoothstep(0.05, 0.10, d)), lit, smoothstep(0.62, 0.66, d));
    float rim = smoothstep(0.66, 0.74, 1.0 - max(dot(n, towards), 0.0)) * smoothstep(-0.2, 0.5, n.y);
    c = mix(c, vec3(1.0, 0.914, 0.769), rim * 0.34);
    c *= mix(ambientSide, n.y > 0.0 ? ambientUp : ambientDown, abs(n.y));
    c = mix(c, base, color.a);
    return mix(c, highlight.rgb, highlight.a);
}
#endif

void main()
{
    vec3 c = shade();
#ifdef FOG
    c = mix(c, fog, fogged);
#endif
#ifdef FADES
    result = vec4(c, 1.0) * opacity;
#else
    result = vec4(c, cover);
#endif
}
#endif
