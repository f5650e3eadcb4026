using net.tamrel.vorsk.schema.hero;
using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client;

/// <summary>
/// The heroes that the player owns: a list of them all, and the full records of those that somebody has asked for. Both are asked
/// for anew after every change and come in any order; pages listen and draw themselves again.
/// </summary>
public sealed class Heroes
{
    readonly Dictionary<long, UserHeroT> records = [];
    readonly Dictionary<long, GetHeroDetailMessage> asked = [];
    GetCompactHeroList? askedList;

    public static Heroes Instance => SingleInstances.Get<Heroes>();

    /// <summary>In the order of the server.</summary>
    public IReadOnlyList<UserHeroSummaryT> HeroList { get; private set; } = [];

    /// <summary>The full records, by the ids of the heroes.</summary>
    public IReadOnlyDictionary<long, UserHeroT> HeroTeamInfo => records;

    /// <summary>Whether the list has come.</summary>
    public bool IsKnown { get; private set; }

    public event Action? ListChanged;
    public event Action<UserHeroT>? RecordChanged;

    public UserHeroSummaryT? FindSummary(long heroId) => HeroList.FirstOrDefault(hero => hero.Id == heroId);

    /// <summary>Whether a hero can rise in rank now.</summary>
    public static bool CheckRankNotification(UserHeroSummaryT hero) => App.Tables.GetHeroMaster(hero.Id) is { } master
        && HeroCosts.NextRank(App.Tables, master, hero.Rank) is { } cost && App.Player.CanPay(cost, hero.Level);

    /// <summary>Null while the record hasn't come.</summary>
    public UserHeroT? Find(long heroId) => records.GetValueOrDefault(heroId);

    /// <summary>Has the record and the list come anew, after anything that changed the hero.</summary>
    public void Refresh(long heroId)
    {
        RefreshRecord(heroId);
        RefreshList();
    }

    /// <summary>
    /// Notes what the server has just granted, so that the next step is shown and paid for as what it is, however late the new
    /// record comes.
    /// </summary>
    public void Improve(long heroId, Action<UserHeroT> step)
    {
        if (Find(heroId) is { } hero)
        {
            step(hero);
            RecordChanged?.Invoke(hero);
        }
        Refresh(heroId);
    }

    /// <summary>Has the record come, unless it is there or on its way.</summary>
    public void Want(long heroId)
    {
        if (heroId != 0 && !records.ContainsKey(heroId) && !IsOnItsWay(heroId)) RefreshRecord(heroId);
    }

    public void RefreshList()
    {
        askedList?.Cancel();
        askedList = new();
        askedList.OnResponse += UpdateHeroList;
        askedList.Send();
    }

    /// <summary>Lists a hero who has just joined, before the server's next list names him.</summary>
    public void Add(UserHeroSummaryT hero)
    {
        HeroList = [.. HeroList.Where(known => known.Id != hero.Id), hero];
        ListChanged?.Invoke();
    }

    /// <summary>Stores a record that came with the answer to another question.</summary>
    public void UpdateHeroDetail(ResponseGetHeroDetailT response)
    {
        if (response.HeroDetail is not { } hero) return;
        records[hero.Id] = hero;
        RecordChanged?.Invoke(hero);
    }

    /// <summary>Whether his record is asked for. A refused question has ended, and may be asked again.</summary>
    public bool IsOnItsWay(long heroId) => asked.GetValueOrDefault(heroId) is { IsOpen: true };

    void RefreshRecord(long heroId)
    {
        // What is still on its way tells what the hero was.
        if (asked.Remove(heroId, out var older)) older.Cancel();
        var message = asked[heroId] = new(0, heroId);
        message.OnResponse += answer =>
        {
            asked.Remove(heroId);
            UpdateHeroDetail(answer);
        };
        message.Send();
    }

    /// <summary>Stores a list, also one that came with the log-in.</summary>
    public void UpdateHeroList(ResponseGetCompactHeroListT list)
    {
        (askedList, IsKnown) = (null, true);
        HeroList = [.. (list.HeroList ?? []).Where(static hero => hero is not null)];
        ListChanged?.Invoke();
        // A battle changes heroes without a word about their records.
        foreach (var hero in HeroList)
            if (Find(hero.Id) is { } known && (known.Exp, known.Rank) != (hero.Exp, hero.Rank)
                && !IsOnItsWay(hero.Id)) RefreshRecord(hero.Id);
    }
}
