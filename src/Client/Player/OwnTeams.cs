using System.Collections;
using net.tamrel.vorsk.schema.hero;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client;

/// <summary>
/// The player's teams of three, and which one is chosen. Every change goes to the server, one after the other, so that the newest
/// state is also the last to arrive.
/// </summary>
public sealed class OwnTeams
{
    public const int Most = 5, Places = 3, Left = 0, Middle = 1, Right = 2;

    readonly long[,] heroes = new long[Most, Places];
    readonly string[] teamIds = [.. Enumerable.Repeat("", Most)];

    /// <summary>What the server must still be told, by the index of the team.</summary>
    readonly List<int> unsent = [];

    UpdateUserTeam? sending;
    GetUserTeamList? asked;
    bool isStale;

    public static OwnTeams Instance => SingleInstances.Get<OwnTeams>();

    /// <summary>The server's name for each team; empty for those that the player doesn't own.</summary>
    public IReadOnlyList<string> TeamIds => teamIds;

    /// <summary>Until the teams have come, nothing can be chosen or changed.</summary>
    public bool IsKnown { get; private set; }

    public int Count => teamIds.Count(static id => id.Length > 0);

    /// <summary>The chosen team, from 0.</summary>
    public int CurrentGroupSelection { get; private set; }

    /// <summary>Whether the server knows the teams as they are here. A mission begins only then.</summary>
    public bool IsSettled => IsKnown && sending is null && asked is null && unsent.Count == 0;

    bool IsRefused => asked is { IsOpen: false };

    /// <summary>Teams have come, another one was chosen, or its heroes are others.</summary>
    public event Action? Changed;

    public bool Owns(int team) => team is >= 0 and < Most && teamIds[team].Length > 0;

    /// <summary>Who stands where, with the level and rank that he has now.</summary>
    public TempHeroData CharacterListID(int team, int slot)
    {
        long id = heroes[team, slot];
        if (id == 0) return default;
        return Heroes.Instance.Find(id) is { } record ? new(id, (int)record.Level, (int)record.Rank)
            : Heroes.Instance.FindSummary(id) is { } summary ? new(id, (int)summary.Level, (int)summary.Rank)
            : new(id, 1, 1);
    }

    /// <summary>The same for the chosen team.</summary>
    public TempHeroData this[int slot] => CharacterListID(CurrentGroupSelection, slot);

    /// <summary>
    /// Asks for the teams, once the server knows all changes; what is changed here meanwhile is newer than the answer.
    /// </summary>
    public void Load()
    {
        isStale = true;
        if (sending is not null || unsent.Count > 0) return;
        asked?.Cancel();
        asked = new();
        asked.OnResponse += Take;
        asked.Send();
    }

    /// <summary>Goes on when the server knows everything, or refuses to tell the teams: a step for routines.</summary>
    public IEnumerator Settle()
    {
        if (IsRefused) Load();
        while (!IsSettled && !IsRefused) yield return null;
    }

    /// <summary>Chooses a team that the player owns.</summary>
    public void Select(int team)
    {
        if (!Owns(team)) return;
        CurrentGroupSelection = team;
        Save();
    }

    /// <summary>A team that was just bought.</summary>
    public void Add(UserTeamT team)
    {
        Store(team);
        Changed?.Invoke();
        // An answer from before that doesn't name it.
        if (asked is not null) Load();
    }

    /// <summary>Where a hero stands in the chosen team; -1 if he doesn't.</summary>
    public int SlotOf(long heroId)
    {
        for (int slot = Places - 1; slot >= 0; slot--)
            if (heroId != 0 && heroes[CurrentGroupSelection, slot] == heroId) return slot;
        return -1;
    }

    /// <summary>
    /// Whether a hero may go to a place. Who stands in the middle only changes with another, since the middle is never empty.
    /// </summary>
    public bool Accepts(int slot, long heroId)
    {
        int from = SlotOf(heroId);
        return IsKnown && heroId != 0 && slot != from && (from != Middle || heroes[CurrentGroupSelection, slot] != 0);
    }

    /// <summary>Whether there is any place that a hero may go to.</summary>
    public bool CanUse(long heroId) => Accepts(Left, heroId) || Accepts(Middle, heroId) || Accepts(Right, heroId);

    /// <summary>
    /// Puts a hero into a place. If he was in the team already, the two change; else who stood there leaves it.
    /// </summary>
    public void ChangeModel(int slot, long heroId)
    {
        if (!Accepts(slot, heroId)) return;
        int from = SlotOf(heroId);
        if (from >= 0) heroes[CurrentGroupSelection, from] = heroes[CurrentGroupSelection, slot];
        heroes[CurrentGroupSelection, slot] = heroId;
        Save();
    }

    /// <summary>Empties a place beside the middle.</summary>
    public void RemoveCharacter(int slot)
    {
        if (slot == Middle || !IsKnown || heroes[CurrentGroupSelection, slot] == 0) return;
        heroes[CurrentGroupSelection, slot] = 0;
        Save();
    }

    void Take(ResponseGetTeamListT list)
    {
        (asked, isStale, IsKnown) = (null, false, true);
        Array.Clear(heroes);
        Array.Fill(teamIds, "");
        foreach (var team in list.TeamList ?? []) Store(team);
        if (!Owns(CurrentGroupSelection)) CurrentGroupSelection = 0;
        if (TeamLesson.Members is { } members && Owns(0))
            for (int slot = 0; slot < Places; slot++) heroes[0, slot] = members[slot];
        Changed?.Invoke();
    }

    void Store(UserTeamT? team)
    {
        if (team is not { TeamIndex: >= 0 and < Most }) return;
        teamIds[team.TeamIndex] = team.TeamId ?? "";
        UserHeroT?[] members = [team.UserHero1, team.UserHero2, team.UserHero3];
        for (int slot = 0; slot < Places; slot++)
        {
            heroes[team.TeamIndex, slot] = members[slot]?.Id ?? 0;
            if (members[slot] is { } hero && Heroes.Instance.Find(hero.Id) is null)
                Heroes.Instance.UpdateHeroDetail(new() { HeroDetail = hero });
        }
    }

    void Save()
    {
        asked?.Cancel();
        asked = null;
        if (!unsent.Contains(CurrentGroupSelection)) unsent.Add(CurrentGroupSelection);
        Changed?.Invoke();
        SendNext();
    }

    void SendNext()
    {
        if (sending is not null) return;
        if (unsent.Count == 0)
        {
            if (isStale) Load();
            return;
        }
        int team = unsent[0];
        unsent.RemoveAt(0);
        sending = new(teamIds[team], heroes[team, Left], heroes[team, Middle], heroes[team, Right]);
        sending.OnResponse += _ => GoOn(refused: false);
        sending.OnError += (_, _) => GoOn(refused: true);
        sending.Send();
    }

    /// <summary>The server keeps its own idea of a team that it refused.</summary>
    void GoOn(bool refused)
    {
        (sending, isStale) = (null, isStale || refused);
        SendNext();
    }
}
