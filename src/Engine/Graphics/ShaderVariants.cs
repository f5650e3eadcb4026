using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>One shader with and without its switches. Those for fog are rare and made when they are first needed.</summary>
sealed class ShaderVariants : IDisposable
{
    readonly Func<bool, bool, ShaderProgram> make;
    readonly ShaderProgram?[] made = new ShaderProgram?[4];

    public ShaderVariants(GL gl, string name, params string[] defines)
    {
        make = (fades, fog) => new(gl, name,
            [.. defines, .. (ReadOnlySpan<string>)(fades ? ["FADES"] : []), .. (ReadOnlySpan<string>)(fog ? ["FOG"] : [])]);
        Get(fades: false, fog: false);
        Get(fades: true, fog: false);
    }

    public ShaderProgram Get(bool fades, bool fog)
    {
        ref var shader = ref made[(fades ? 1 : 0) + (fog ? 2 : 0)];
        return shader ??= make(fades, fog);
    }

    public void Dispose()
    {
        foreach (var shader in made) shader?.Dispose();
    }
}
