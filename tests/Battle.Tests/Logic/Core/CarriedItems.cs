namespace KelGameLogic.Tests;

sealed partial class Carried : StateItem
{
    public int Number = 7;
    public TrackedValue<int> Tracked;
    public CarriedPart? Part = new();
    public readonly StepList<CarriedPart> Parts = new();
    public readonly StepMap<int, CarriedPart> PartsById = new();
    public readonly StepList<int> Numbers = new();
    public StateSlot<CarriedPart> Slot;
    [Fresh] public int ThisStepOnly;
    [Fresh] public readonly StepList<int> NumbersOfThisStep = new();
    public int Copies;

    partial void OnCopied(Carried from) => Copies++;
}

sealed partial class CarriedPart : StateItem
{
    public int Value;
}
