namespace Vorsk.Client;

/// <summary>A hero in a place of a team.</summary>
/// <param name="ID">A row of HeroMaster; 0 for an empty place.</param>
public readonly record struct TempHeroData(long ID, int Level, int Rank);
