// Figures and scenery: three flat tones and a warm rim light, all in display space.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 paint;
layout(location = 3) in uint joint;
uniform mat4 joints[JOINTS];
uniform mat4 viewProjection;
uniform vec3 eye;
out vec4 color;
out vec3 facing;
out vec3 towards;
out vec3 place;
#ifdef FOG
uniform vec2 fogRange;
out float fogged;
#endif

void main()
{
    mat4 world = joints[joint];
    vec4 at = world * vec4(position, 1.0);
    color = paint;
    facing = mat3(world) * normal;
    towards = normalize(eye - at.xyz);
    place = position;
#ifdef FOG
    fogged = clamp((distance(eye, at.xyz) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0);
#endif
    gl_Position = viewProjection * at;
}
#else
uniform vec3 light;
uniform vec4 highlight;
uniform vec3 ambientUp, ambientSide, ambientDown;
#ifdef FOG
uniform vec3 fog;
in float fogged;
#endif
in vec4 color;
in vec3 facing;
in vec3 towards;
in vec3 place;
out vec4 result;
#ifdef DISSOLVE
uniform float dissolve;

float grain(vec3 p)
{
    return fract(sin(dot(floor(p * 14.0), vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}
#endif

void main()
{
    vec3 base = color.rgb;
    vec3 n = normalize(facing);
    float d = dot(n, light);
    vec3 dark = base * vec3(0.60, 0.54, 0.74);
    vec3 lit = base * 1.10 + vec3(0.045, 0.035, 0.010);
    vec3 c = mix(mix(dark, base, smoothstep(0.05, 0.10, d)), lit, smoothstep(0.62, 0.66, d));
    float away = 1.0 - max(dot(n, towards), 0.0);
    c = mix(c, vec3(1.0, 0.914, 0.769), smoothstep(0.66, 0.74, away) * smoothstep(-0.2, 0.5, n.y) * 0.34);
    c *= mix(ambientSide, n.y > 0.0 ? ambientUp : ambientDown, abs(n.y));
    c = mix(c, base, color.a);
    c = mix(c, highlight.rgb, highlight.a);
#ifdef DISSOLVE
    float left = grain(place) - dissolve;
    if (left < 0.0)
        discard;
    c = mix(vec3(1.0, 0.86, 0.47), c, step(0.08, left));
#endif
#ifdef FOG
    c = mix(c, fog, fogged);
#endif
    result = vec4(c, 1.0);
}
#endif
