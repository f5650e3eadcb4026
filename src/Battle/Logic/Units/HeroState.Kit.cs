namespace KelGameLogic;

public sealed partial class HeroState
{
    /// <summary>
    /// What another form means by a skill that the hero has in the same place by nature: the one that he has learnt there. Null
    /// for any other skill.
    /// </summary>
    public ActionInfoData? LearntInPlace(int place, uint actionId)
    {
        var (natural, learnt) = (Entity.Model.ActiveSkillIds, Entity.HeroData.SkillList);
        return place < Math.Min(natural.Length, learnt.Count) && natural[place] == actionId ? learnt[place] : null;
    }

    /// <summary>Takes away all skills together with their cooldowns.</summary>
    public void ClearSkills()
    {
        foreach (var skill in Skills) Resources.Remove(skill.ActionID);
        Skills.Clear();
    }

    /// <returns>The resource of the new skill, if it has one. It hasn't had its turn yet.</returns>
    public ActionResource? AddSkill(GameState state, ActionInfoData skill, int levelIndex)
    {
        Skills.Add(skill);
        return RenewResource(state, skill.ActionID, levelIndex);
    }

    /// <summary>Puts another action in the place of a skill, at the same level.</summary>
    /// <returns>False if the hero doesn't have the skill.</returns>
    public bool ReplaceSkill(GameState state, uint actionId, uint replacement)
    {
        foreach (ref var skill in Skills)
        {
            if (skill.ActionID != actionId) continue;
            skill = skill with { ActionID = replacement };
            Resources.Remove(actionId);
            RenewResource(state, replacement, skill.LevelIndex);
            return true;
        }
        return false;
    }

    public void SetDodge(GameState state, uint actionId)
    {
        Resources.Remove(DodgeActionId);
        DodgeActionId = actionId;
        RenewResource(state, actionId, levelIndex: 0)?.Next(state);
    }
}
