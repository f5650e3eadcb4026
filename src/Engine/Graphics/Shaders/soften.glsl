// Softens the steps in the edges of a picture: a pixel takes something of its neighbours along the edge, and nothing from across it.
#ifdef VERTEX
void main()
{
    gl_Position = vec4(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0, 0.0, 1.0);
}
#else
uniform sampler2D picture;
out vec4 result;

void main()
{
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 here = texelFetch(picture, at, 0);
    vec3 left = texelFetchOffset(picture, at, 0, ivec2(-1, 0)).rgb, right = texelFetchOffset(picture, at, 0, ivec2(1, 0)).rgb;
    vec3 down = texelFetchOffset(picture, at, 0, ivec2(0, -1)).rgb, up = texelFetchOffset(picture, at, 0, ivec2(0, 1)).rgb;
    // Green is most of what the eye takes for brightness.
    float across = abs(left.g - right.g) + 0.02, upwards = abs(down.g - up.g) + 0.02;
    vec3 along = ((left + right) * upwards + (down + up) * across) / (2.0 * (across + upwards));
    result = vec4(mix(here.rgb, along, 0.5 - 0.5 * here.a), 1.0);
}
#endif
