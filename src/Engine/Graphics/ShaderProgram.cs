using System.Numerics;
using System.Reflection;
using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A linked pair of shaders. Both stand in one file, the first under VERTEX; switches are passed as defines.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    readonly GL gl;
    readonly uint handle;
    readonly Dictionary<string, int> uniforms = [];

    public ShaderProgram(GL gl, string name, params ReadOnlySpan<string> defines)
    {
        this.gl = gl;
        string head = "#version 330 core\n" + string.Concat(defines.ToArray().Select(define => $"#define {define}\n"));
        string source = Source(name);
        handle = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, name, head + "#define VERTEX\n" + source);
        uint fragment = Compile(ShaderType.FragmentShader, name, head + source);
        gl.LinkProgram(handle);
        if (gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new DeviceException($"The graphics driver can't link the shader '{name}': {gl.GetProgramInfoLog(handle)}");
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
    }

    public void Use() => gl.UseProgram(handle);

    public void Set(string name, float value) => gl.Uniform1(Find(name), value);
    public void Set(string name, Vector2 value) => gl.Uniform2(Find(name), value);
    public void Set(string name, Vector3 value) => gl.Uniform3(Find(name), value);
    public void Set(string name, Vector4 value) => gl.Uniform4(Find(name), value);
    public void Set(string name, in Matrix4x4 value) => Set(name, new ReadOnlySpan<Matrix4x4>(in value));

    /// <summary>Rows of ours are columns of the shader's, which turns v * M into M * v.</summary>
    public void Set(string name, ReadOnlySpan<Matrix4x4> values)
    {
        fixed (Matrix4x4* first = values)
            gl.UniformMatrix4(Find(name), (uint)values.Length, false, (float*)first);
    }

    public void Dispose() => gl.DeleteProgram(handle);

    int Find(string name)
    {
        if (!uniforms.TryGetValue(name, out int location))
            uniforms[name] = location = gl.GetUniformLocation(handle, name);
        return location;
    }

    uint Compile(ShaderType type, string name, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new DeviceException($"The graphics driver can't compile the shader '{name}': {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(handle, shader);
        return shader;
    }

    static string Source(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"{name}.glsl")!;
        return new StreamReader(stream).ReadToEnd();
    }
}
