using System.Globalization;
using KelGameLogic;
using Vorsk.Client;

/// <summary>Which missions are played, who begins, and how strong the heroes are.</summary>
/// <param name="First">The hero who begins; 0 for whoever stands first in the team.</param>
/// <param name="Above">So many levels the heroes have more than the mission asks for.</param>
sealed record RunOptions(uint[] Missions, uint First, int Above)
{
    const int HighestLevel = 60;

    /// <param name="arguments">"--first 103 --above 5", each of them or none, and the missions' ids.</param>
    /// <exception cref="FormatException">What is no number, or no mission.</exception>
    public static RunOptions Read(string[] arguments, MstDataManager data)
    {
        int first = 0, above = 0;
        var missions = new List<uint>();
        for (int i = 0; i < arguments.Length; i++)
        {
            if (arguments[i] == "--first") first = NumberAt(++i);
            else if (arguments[i] == "--above") above = NumberAt(++i);
            else missions.Add((uint)NumberAt(i));
        }
        foreach (uint mission in missions.Except(data.TableOf(typeof(MissionData))!.Ids))
            throw new FormatException($"There is no mission {mission}.");
        return new([.. missions], (uint)first, above);

        int NumberAt(int i) => int.TryParse(arguments.ElementAtOrDefault(i), CultureInfo.InvariantCulture, out int number) ? number
            : throw new FormatException($"'{arguments.ElementAtOrDefault(i)}' is no number.");
    }

    /// <summary>A battle of one player.</summary>
    public BattleRoomInfoData CreateRoom(MstDataManager data, uint mission, uint[] team, bool autoPlay)
    {
        if (First != 0) team = [First, .. team.Where(hero => hero != First).Take(team.Length - 1)];
        var room = TrialRoom.Create(data, mission, team, autoPlay);
        int level = Math.Clamp((int)TrialRoom.RecommendedLevel(data, mission) + Above, 1, HighestLevel);
        room.PlayerInfoDataList[0].HeroList = [.. team.Select(hero => TrialRoom.Raise(data, hero, (uint)level))];
        return room;
    }
}
