// The outline: back faces, pushed out so far that the line is equally wide at any distance.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 3) in uint joint;
uniform mat4 joints[JOINTS];
uniform mat4 viewProjection;
uniform vec3 eye;
uniform float width;
out vec3 place;

void main()
{
    mat4 world = joints[joint];
    vec3 at = (world * vec4(position, 1.0)).xyz;
    at += normalize(mat3(world) * normal) * width * distance(eye, at);
    place = position;
    gl_Position = viewProjection * vec4(at, 1.0);
}
#else
uniform vec3 ink;
in vec3 place;
out vec4 result;
#ifdef DISSOLVE
uniform float dissolve;
#endif

void main()
{
#ifdef DISSOLVE
    if (fract(sin(dot(floor(place * 14.0), vec3(12.9898, 78.233, 37.719))) * 43758.5453) < dissolve)
        discard;
#endif
    result = vec4(ink, 1.0);
}
#endif
