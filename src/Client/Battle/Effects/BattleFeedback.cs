using System.Numerics;
using KelGameLogic;

namespace Vorsk.Client;

/// <summary>Shows what a step has brought: where blows landed, who was hit, hurt, healed or missed.</summary>
sealed class BattleFeedback(BattleActors battle)
{
    const float BlowFadeSeconds = 0.25f;

    /// <summary>How far above a head numbers begin: over the bar of its health.</summary>
    const float NumberHeight = 0.45f;

    readonly List<EffectInstance> effects = [];

    public void Show(GameState state)
    {
        foreach (var setup in state.StartedSetups) ShowBlow(setup, state);
        foreach (var item in state.Objects)
        {
            if (item.Running is PathCollideState front) ShowFront(front, item, state);
            if (item is UnitState unit && battle.FindUnit(item.Id) is { IsSeen: true } shown) ShowHits(unit, shown, state);
        }
    }

    void ShowBlow(SkillSetupInstance setup, GameState state)
    {
        for (int i = 0; i < setup.Avoided.Count; i++) ShowAvoided(setup.Avoided.Keys[i], setup.Avoided.Values[i], state);
        if (HitArea.Of(setup) is { } area) Land(area, setup.Context, Hurts(setup.Data));
    }

    /// <summary>A blow that runs along a line is shown piece by piece, each in the step that hits there.</summary>
    void ShowFront(PathCollideState front, EntityState owner, GameState state)
    {
        if (state.Tag < front.StartStep) return;
        uint age = state.Tag - front.StartStep;
        var way = front.Direction == FVector.Zero ? owner.Facing.End : front.Direction;
        Land(HitArea.Front(front.Data, front.StartPosition.OnGround(), Vector3.Normalize(way.OnGround()), age, age),
            front.Context, hurts: true, isHeard: age == 0);
    }

    /// <summary>Shows a blow on the ground, as large as it is.</summary>
    void Land(in HitArea area, in ActionContext cause, bool hurts, bool isHeard = true)
    {
        var skill = battle.Looks.Skill(cause.ActionId);
        var shown = skill.BlowOn(area.Form, hurts);
        if (shown == null && !hurts) return;
        var color = skill.Color ?? battle.LookOf(cause.Command.OwnerId).Color;
        if (hurts)
        {
            var mark = battle.Marks.Add(MarkColors.Blow(color, area.Reach));
            mark.Show(area);
            mark.End(BlowFadeSeconds);
        }
        battle.Effects.Play(shown ?? UsualBlow(area), area);
        if (!isHeard || (!hurts && skill.Harmless != null)) return;
        battle.Play(skill.BlowSound);
        battle.Shake(skill.Shake, skill.ShakeTime);
    }

    Template? UsualBlow(in HitArea area) => area.Form == GroundForm.Circle ? battle.RoundBlow : null;

    static bool Hurts(SkillSetupData data)
    {
        foreach (var effect in data.Effects)
            if (effect.CarriesDamage) return true;
        return data is ZoneSkillSetupData { OuterEffects.Length: > 0 } or ZoneSkillSetupData { InnerEffects.Length: > 0 };
    }

    void ShowAvoided(uint unitId, HitResultKind result, GameState state)
    {
        if (battle.FindUnit(unitId) is not { IsSeen: true } unit) return;
        if (result == HitResultKind.Dodgeable) battle.Numbers.SpawnDamage("MISS", DAMAGE_TYPE.MISS, OverHead(unit));
        else if (state.Find<UnitState>(unitId)?.HasStatus(StatusKind.UNTARGETABLE) != true) ShowBlocked(unit);
    }

    void ShowBlocked(UnitController unit)
    {
        battle.Numbers.SpawnDamage("BLOCKED", DAMAGE_TYPE.BLOCK, OverHead(unit));
        battle.Play("shield-hit");
    }

    void ShowHits(UnitState unit, UnitController shown, GameState state)
    {
        effects.Clear();
        unit.Hp.CollectTo(effects);
        foreach (var effect in effects)
        {
            var change = effect is OverTimeEffect over ? over.TickInstance : effect;
            if (change is DamageEffect { Damage: > 0 } damage) ShowDamage(damage, shown, state, isTick: change != effect);
            else if (change is DamageEffect && unit.Shield.HasItems) ShowBlocked(shown);
            else if (change is HealEffect { Ended: true } or UndyingVigorEffect && change.Amount > 0)
                ShowHeal(change.Amount, shown);
        }
    }

    void ShowDamage(DamageEffect damage, UnitController unit, GameState state, bool isTick)
    {
        // Whoever blows itself up isn't struck by anybody.
        if (damage.Context.Command.OwnerId == unit.ObjectID) return;
        bool isCritical = damage.HitResult == HitResult.Critical;
        float weight = Weight(damage, state.Find<UnitState>(unit.ObjectID)!);
        Write(unit, damage.Damage, isTick ? DAMAGE_TYPE.TICK : TypeOf(damage.HitResult), weight);
        if (isTick) return;
        unit.OnHit(state.Find(damage.Context.SourceId) is { } from
            ? unit.Transform.LocalPosition - from.Position.End.OnGround() : default);
        var look = battle.LookOf(damage.Context.Command.OwnerId);
        var hit = battle.Looks.Skill(damage.Context.ActionId).Hit ?? (isCritical ? battle.CriticalHit : battle.UsualHit);
        var shown = battle.Effects.Play(hit, PlaceOfHit(unit, damage, state), scale: unit.BodyScale * weight);
        shown?.IsBehindHero = true;
        shown?.Get<Tether>()?.Begin(battle.FindUnit(damage.Context.Command.OwnerId));
        battle.Play(unit.IsHero ? "hurt" : isCritical ? "critical" : look.HitSound);
    }

    /// <summary>The more a blow takes of what its victim had left, the larger it looks, and so does its number.</summary>
    static float Weight(DamageEffect damage, UnitState struck)
    {
        const float least = 0.72f, greatest = 1.2f, greatShare = 0.6f;
        float share = damage.Damage / ((float)struck.Hp.CurrentHP + damage.Damage);
        return float.Lerp(least, greatest, Math.Min(share / greatShare, 1));
    }

    void ShowHeal(uint amount, UnitController unit)
    {
        Write(unit, amount, DAMAGE_TYPE.HEAL);
        if (unit.IsHero) battle.PlayRarely("heal");
        battle.Effects.Follow(battle.Healing, unit.Transform, unit.BodyScale);
    }

    /// <summary>On the side from which the blow came.</summary>
    static Vector3 PlaceOfHit(UnitController unit, DamageEffect damage, GameState state)
    {
        var body = unit.Transform.LocalPosition + new Vector3(0, unit.HeightOf(MODEL_HIT_BOX.BODY), 0);
        if (state.Find(damage.Context.SourceId) is not { } source) return body;
        var way = source.Position.End.OnGround() - unit.Transform.LocalPosition;
        return way.LengthSquared() < 1e-4f ? body : body + Vector3.Normalize(way) * (0.4f * unit.BodyScale);
    }

    /// <summary>What heroes lose and gain is told by their bars.</summary>
    void Write(UnitController unit, uint amount, DAMAGE_TYPE type, float size = 1)
    {
        if (!unit.IsHero) battle.Numbers.SpawnDamage(amount, type, OverHead(unit), size);
    }

    static Vector3 OverHead(UnitController unit) =>
        unit.Transform.LocalPosition + new Vector3(0, unit.HeightOf(MODEL_HIT_BOX.HEAD) + NumberHeight, 0);

    static DAMAGE_TYPE TypeOf(HitResult result) => result switch
    {
        HitResult.Critical => DAMAGE_TYPE.CRIT,
        HitResult.Effective => DAMAGE_TYPE.EFFECTIVE,
        HitResult.NonEffective => DAMAGE_TYPE.NON_EFFECTIVE,
        _ => DAMAGE_TYPE.NORMAL,
    };
}
