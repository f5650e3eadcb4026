using KelGameLogic;

namespace Vorsk.Client;

/// <summary>One place of a HUD layout with the card that lies there. Cards are drawn in one size and scaled to their place.</summary>
sealed class CardPlace(SceneObject place, ButtonType type, int index)
{
    SceneObject? card;
    ActiveSkillUIHandler? face;

    public ButtonType Type => type;
    public int Index => index;
    public RectTransform Area => (RectTransform)place.Transform;

    /// <summary>0 for none.</summary>
    public uint ShownAction { get; private set; }
    public bool IsEmpty => card == null;

    public void Clear()
    {
        card.IfAlive()?.Destroy();
        (card, face, ShownAction) = (null, null, 0);
    }

    public void Put(HeroState hero, uint actionId, SkillIcons icons)
    {
        Clear();
        ShownAction = actionId;
        if (TemplateFor(hero, actionId) is not { } template) return;
        card = place.Scene.Templates.Create(template, place);
        face = card.GetInChildren<ActiveSkillUIHandler>();
        face?.Init(actionId);
        if (card.GetInChildren<BattleInputButton>() is not { } button) return;
        var icon = type == ButtonType.SKILL ? icons.Find(actionId, "game/crossed-swords") : null;
        button.InitButton(BattleInputManager.Instance, index, actionId, type, icon);
        if (card.GetInChildren<ClassTile>() is { } tile) tile.Show(hero.Model.ModelType);
    }

    public void Update(HeroState hero, GameState state, float fraction)
    {
        if (face.Alive()) face.UpdatePerFrame(hero.Resource(ShownAction), hero, state, fraction);
        if (card is not { Transform: RectTransform { Width: > 0 } area }) return;
        float scale = Math.Min(Area.Width / area.Width, Area.Height / area.Height);
        if (area.LocalScale.Y != scale) area.LocalScale = new(scale);
    }

    public void Turn(float breadth)
    {
        if (card.Alive()) card.Transform.LocalScale = card.Transform.LocalScale with { X = card.Transform.LocalScale.Y * breadth };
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
