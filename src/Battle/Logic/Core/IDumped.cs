namespace KelGameLogic;

/// <summary>Something that appears as a JSON object in the digest of a step.</summary>
public interface IDumped
{
    void Dump(DumpWriter writer);
}
