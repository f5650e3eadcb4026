using KelGameLogic;

namespace Vorsk.Client;

/// <summary>
/// One place of a HUD layout with the card that lies there. Cards are drawn in one size and scaled to their place.
/// </summary>
sealed class CardPlace(SceneObject place, ButtonType type, int index)
{
    /// <summary>Gives the cards the size of their place, so that they can grow and shrink by themselves.</summary>
    SceneObject? holder;

    /// <summary>Takes the fingers that a turning card is too narrow for, as they would strike on the field behind it.</summary>
    readonly Image ground = place.Add<Image>(static image => image.Hits = false);
    SceneObject? card;
    ActiveSkillUIHandler? face;
    bool isTurned;

    public ButtonType Type => type;
    public int Index => index;
    public RectTransform Area => (RectTransform)place.Transform;

    /// <summary>0 for none.</summary>
    public uint ShownAction { get; private set; }
    public bool IsEmpty => card == null;

    /// <summary>The hero has another action for it.</summary>
    public bool IsChanging { get; set; }

    public void Clear()
    {
        card.IfAlive()?.Destroy();
        (card, face, ShownAction) = (null, null, 0);
    }

    public void Put(HeroState hero, uint actionId)
    {
        Clear();
        ShownAction = actionId;
        if (TemplateFor(hero, actionId) is not { } template) return;
        if (holder == null) (holder = new("Card", place)).Add<RectTransform>();
        card = place.Scene.Templates.Create(template, holder);
        face = card.Get<ActiveSkillUIHandler>();
        if (card.GetInChildren<BattleInputButton>() is not { } button) return;
        button.InitButton(BattleInputManager.Instance, index, actionId, type,
            type == ButtonType.SKILL ? IconAsset.OfSkill(actionId) : null);
        if (card.GetInChildren<ClassTile>() is { } tile) tile.Show(hero.Model.ModelType);
    }

    public void Update(HeroState hero, GameState state, float fraction)
    {
        if (face.Alive()) face.UpdatePerFrame(hero.Resource(ShownAction), hero, state, fraction);
        if (!card.Alive() || isTurned) return;
        // The button for the attack has no face that would know.
        if (face == null) card.Get<OffLook>()?.Show(hero.IsDead || hero.IsDisabled, state.Tag);
        var size = ((RectTransform)card.Transform).Size;
        float scale = Math.Min(Area.Width / size.X, Area.Height / size.Y);
        if (holder!.Transform.LocalScale.X != scale) holder.Transform.LocalScale = new(scale);
    }

    /// <param name="breadth">1 for a card that lies open.</param>
    public void Turn(float breadth)
    {
        isTurned = ground.Hits = breadth < 1;
        if (holder != null) holder.Transform.LocalScale =
            holder.Transform.LocalScale with { X = holder.Transform.LocalScale.Y * breadth };
    }

    /// <summary>How a card looks depends on what its action needs to be ready. One that needs nothing has no card.</summary>
    string? TemplateFor(HeroState hero, uint actionId) => type switch
    {
        ButtonType.ATTACK => actionId == 0 ? null : "AttackButton",
        ButtonType.DODGE => hero.Resource(actionId) is StackedCooldown ? "DodgeButton" : null,
        _ => hero.Resource(actionId) switch
        {
            StackedCooldown => "ChargeCard",
            Cooldown => "SkillCard",
            UltimateResource => "UltimateCard",
            _ => null,
        },
    };
}
