using System.Collections;
using System.Numerics;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>Heroes alive on their stands inside a page.</summary>
public sealed class HeroStage : SetView
{
    static readonly Color Foe = Color.Parse("#FF5A4A");

    readonly HeroStand[] stands = new HeroStand[3];

    /// <summary>
    /// Where the camera is, how many degrees it looks down, and how many degrees must fit from left to right and from bottom to
    /// top.
    /// </summary>
    public Vector3 Eye { get; set { field = value; Arrange(); } } = new(0, 1.9f, -12);
    public float Tilt { get; set { field = value; Arrange(); } } = 6;
    public float Breadth { get; set { field = value; Arrange(); } } = 24;
    public float Rise { get; set { field = value; Arrange(); } } = 17;

    /// <summary>Where the right stand is, seen from the middle one; the left one stands opposite. There are none at 0.</summary>
    public Vector3 Sides { get; set { field = value; Arrange(); } } = new(1.9f, 0.15f, 0.5f);

    /// <summary>The left (0), middle (1) or right (2) stand.</summary>
    public HeroStand this[int slot] => stands[slot];

    /// <summary>Has a hero come onto a stand. Who stood on another one hops over.</summary>
    /// <param name="heroId">A row of HeroMaster; 0 for an empty stand.</param>
    /// <param name="arrival">What he does when he has come.</param>
    public void AttachHeroModelMain(long heroId, int slot, string arrival = "idle")
    {
        if (App.Tables.GetHeroMaster(heroId) is not { HeroBundleId: { } battleId } hero)
        {
            stands[slot].Show("");
            return;
        }
        string bundle = BundleNameUtil.GetHeroAssetName((uint)battleId);
        var former = Array.Find(stands, stand => stand != stands[slot] && stand.Model?.Object.Name == bundle);
        stands[slot].Show(bundle, UITextureManager.Instance.GetCharacterColorType(hero.Type).Frame, arrival,
            former?.Transform.Position);
    }

    /// <summary>Has a hero come whom the player waits for: nothing can be touched until he is there.</summary>
    public void AwaitHero(long heroId, string arrival = "idle")
    {
        AttachHeroModelMain(heroId, 1, arrival);
        Run(Cover(stands[1]));
    }

    /// <summary>Has something fly around whoever is on a stand, such as sparks.</summary>
    public void Throw(Template effect, int slot) => effect.Create(stands[slot].Object);

    /// <summary>Has a foe come onto a stand.</summary>
    /// <param name="creepId">Its battle record.</param>
    public void AttachCreepModelFlow(uint creepId, int slot, string arrival = "idle") =>
        stands[slot].Show(BundleNameUtil.GetCreepAssetName(creepId), Foe, arrival);

    /// <summary>Where a point over a stand is seen in the stage's own rectangle, from (0, 0) to (1, 1).</summary>
    public Vector2 PlaceOf(int slot, float height)
    {
        var place = Lens.ToViewport(stands[slot].Transform.Position + new Vector3(0, height, 0));
        return new(place.X, place.Y);
    }

    protected override void Created()
    {
        base.Created();
        for (int i = 0; i < stands.Length; i++)
            stands[i] = Shown.Find(i switch { 0 => "LeftAnchor", 1 => "MiddleAnchor", _ => "RightAnchor" })!.Get<HeroStand>()!;
        Arrange();
    }

    static IEnumerator Cover(HeroStand stand)
    {
        var cover = SingleInstances.Get<WaitCover>();
        cover.Begin(stand);
        try { while (stand.IsLoading) yield return null; }
        finally { cover.End(stand); }
    }

    void Arrange()
    {
        if (Shown is null) return;
        (Lens.Transform.LocalPosition, Lens.Transform.LocalEuler) = (Eye, new(Tilt, 0, 0));
        (Lens.LeastWidth, Lens.FieldOfView) = (Breadth, Rise);
        (stands[0].Transform.LocalPosition, stands[2].Transform.LocalPosition) = (Sides * new Vector3(-1, 1, 1), Sides);
        stands[0].Object.ActiveSelf = stands[2].Object.ActiveSelf = Sides != default;
    }
}
