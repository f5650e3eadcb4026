using Silk.NET.OpenGL;

namespace Vorsk.Engine;

/// <summary>A mesh together with the crude one that casts its shadow. Both go to the graphics card when they are first drawn.</summary>
sealed class SolidShape(MeshData mesh, int[] ends, MeshData shadow, int[] shadowEnds) : IDisposable
{
    SolidMesh? solid, caster;

    public MeshData Mesh => mesh;
    public int[] Ends => ends;
    public int Triangles => mesh.Faces.Length / 3;

    public SolidMesh Solid(GL gl) => solid ??= new(gl, mesh, ends);
    public SolidMesh Shadow(GL gl) => caster ??= new(gl, shadow, shadowEnds);

    public void Dispose()
    {
        solid?.Dispose();
        caster?.Dispose();
        solid = caster = null;
    }
}
