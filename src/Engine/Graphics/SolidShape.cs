using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>
/// A mesh together with the crude one that casts its shadow. Both go to the graphics card when they are first drawn, and once
/// more for another window, as shapes outlive the one that they were first seen in.
/// </summary>
sealed class SolidShape(MeshData mesh, int[] ends, MeshData shadow, int[] shadowEnds) : IDisposable
{
    SolidMesh? solid, caster;

    public MeshData Mesh => mesh;
    public int[] Ends => ends;
    public int Triangles => mesh.Faces.Length / 3;

    public SolidMesh Solid(GL gl) => solid?.Card == gl ? solid : solid = new(gl, mesh, ends);
    public SolidMesh Shadow(GL gl) => caster?.Card == gl ? caster : caster = new(gl, shadow, shadowEnds);

    /// <summary>Gives back what this card holds of it.</summary>
    public void Release(GL gl)
    {
        foreach (var drawn in (SolidMesh?[])[solid, caster])
            if (drawn is not null && drawn.Card == gl) drawn.Dispose();
        solid = caster = null;
    }

    public void Dispose()
    {
        solid?.Dispose();
        caster?.Dispose();
        solid = caster = null;
    }
}
