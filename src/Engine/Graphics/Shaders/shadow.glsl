// The parts laid flat on the ground along the light.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 3) in uvec4 joint;
uniform mat4 joints[JOINTS];
uniform mat4 viewProjection;
uniform vec3 slope;

void main()
{
    vec3 at = (joints[joint.w] * vec4(position, 1.0)).xyz;
    float height = at.y - slope.y;
    gl_Position = viewProjection * vec4(at.x + slope.x * height, slope.y, at.z + slope.z * height, 1.0);
}
#else
uniform vec4 shade;
out vec4 result;

void main()
{
    result = shade;
}
#endif
