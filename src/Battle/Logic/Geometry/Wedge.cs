namespace KelGameLogic;

/// <summary>The endless sector between two rims that start in the apex, the first to the left of the second.</summary>
/// <remarks>Spare: for code.</remarks>
public sealed class Wedge
{
    FVector first, second;

    public Wedge(FVector apex, FVector a, FVector b)
    {
        Apex = apex;
        (first, second) = FVector.Cross(a - apex, b - apex) < 0 ? (a, b) : (b, a);
    }

    public FVector Apex { get; }
    public FVector FirstRim => first - Apex;
    public FVector SecondRim => second - Apex;

    public bool Contains(FVector point) =>
        FVector.Cross(point - Apex, FirstRim) >= 0 && FVector.Cross(point - Apex, SecondRim) <= 0;

    /// <summary>Grows to cover an overlapping wedge of the same apex too; false when the two are apart.</summary>
    public bool MergeWith(Wedge other)
    {
        if (Encloses(other))
            return true;
        if (other.Encloses(this))
            (first, second) = (other.first, other.second);
        else if (other.Holds(SecondRim))
            second = other.second;
        else if (Holds(other.SecondRim))
            first = other.first;
        else
            return false;
        return true;
    }

    bool Encloses(Wedge other) => Holds(other.FirstRim) && Holds(other.SecondRim);

    bool Holds(FVector direction) => FVector.Cross(FirstRim, direction) < 0 && FVector.Cross(SecondRim, direction) > 0;
}
