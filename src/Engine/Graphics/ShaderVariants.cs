using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>One shader with and without its switches. Those for fog are rare and made when they are first needed.</summary>
sealed class ShaderVariants : IDisposable
{
    readonly Func<bool, bool, ShaderProgram> make;
    readonly ShaderProgram?[] made = new ShaderProgram?[4];

    public ShaderVariants(GL gl, string name, params string[] defines)
    {
        make = (dissolving, fog) => new(gl, name,
            [.. defines, .. (ReadOnlySpan<string>)(dissolving ? ["DISSOLVE"] : []), .. (ReadOnlySpan<string>)(fog ? ["FOG"] : [])]);
        Get(dissolving: false, fog: false);
        Get(dissolving: true, fog: false);
    }

    public ShaderProgram Get(bool dissolving, bool fog)
    {
        ref var shader = ref made[(dissolving ? 1 : 0) + (fog ? 2 : 0)];
        return shader ??= make(dissolving, fog);
    }

    public void Dispose()
    {
        foreach (var shader in made) shader?.Dispose();
    }
}
