namespace KelGameLogic;

/// <summary>In the digest, what an object carries stands one level down, under "State".</summary>
readonly struct HeldItem(IDumped? item) : IDumped
{
    public void Dump(DumpWriter writer) => writer.Write("State", item);
}
