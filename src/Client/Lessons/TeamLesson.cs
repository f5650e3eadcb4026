using Tamrel.Vorsk.GameData.Model;
using static Core.TutorialComponents;

namespace Core;

/// <summary>
/// What the lessons show on the screen of the teams: only the heroes that they are about, one of whom has still to be asked
/// whether he stays. He is the player's already, so the server has nothing to do for that.
/// </summary>
static class TeamLesson
{
    static TutorialManager? Lessons => TutorialHelper.IsInTutorial() ? TutorialManager.Instance : null;

    static bool IsBefore(TutorialComponents step) => Lessons?.IsCurrentStepBefore(step.ToString(), checkEqualTo: true) == true;

    /// <summary>The first team until he has joined it: the others, and an empty place. Null at all other times.</summary>
    public static IReadOnlyList<long>? Members => IsBefore(TEAM_MANAGEMENT_WAIT_FOR_HERO_TO_TEAM_ASSIGNMENT)
        ? [.. Lessons!.Config.StartingHeroes.Select(hero => hero.Hero == Lessons.Config.TutorialHeroMetaID
            ? 0 : (long)hero.Hero)] : null;

    /// <summary>The shards that recruit him are there.</summary>
    static RosterEntry AsGuest(RosterEntry entry)
    {
        long needed = HeroCosts.Recruit(App.Tables, entry.Hero).Materials.FirstOrDefault().Number;
        return entry with { Owned = null, Shards = needed, Needed = needed, IsReady = true };
    }

    public static IEnumerable<RosterEntry> Arrange(IEnumerable<RosterEntry> all)
    {
        if (Lessons?.Config is not { } lessons) return all;
        bool isAsked = !IsBefore(TEAM_MANAGEMENT_RECRUIT_HERO_CONFIRM_POPUP);
        return all.Where(entry => lessons.StartingHeroes.Exists(hero => hero.Hero == entry.Id))
            .Select(entry => isAsked || entry.Id != lessons.TutorialHeroMetaID
                ? entry : AsGuest(entry));
    }
}
