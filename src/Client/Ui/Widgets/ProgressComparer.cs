using net.tamrel.vorsk.schema;

namespace Vorsk.Client;

/// <summary>Puts the challenges first that lack the least.</summary>
public sealed class ProgressComparer : IComparer<ChallengeT>
{
    public int Compare(ChallengeT? a, ChallengeT? b) => Share(b).CompareTo(Share(a));

    /// <summary>One without any steps counts as not begun.</summary>
    static float Share(ChallengeT? challenge) =>
        challenge is null or { ProgressMax: 0 } ? 0 : (float)challenge.Progress / challenge.ProgressMax;
}
