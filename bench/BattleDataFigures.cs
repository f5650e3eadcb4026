using System.Diagnostics;
using System.Globalization;
using KelGameLogic;
using Tamrel.Vorsk.GameData.Model;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>What it costs to read the battle records of the game, as the first time after a start.</summary>
static class BattleDataFigures
{
    const uint Mission = 1101;

    /// <summary>A player waits only for the records of the mission that he has chosen.</summary>
    public static IEnumerable<string> Run()
    {
        // The tables that name a mission's level are there long before.
        _ = UIDatamanager.Instance.Tables.GetMissionOfBattle(Mission);
        long start = Stopwatch.GetTimestamp();
        var data = new ClientMstDataManager { GDDataPath = ContentFolder.Get(GameUtilities.MstDataFolderName) };
        data.Load();
        TrialRoom.Create(data, Mission, [101, 201, 302], autoPlay: true).CollectReferences(data);
        yield return Line("load-battle-data-ms", start);
        foreach (var type in MstDataManager.TableTypes)
            foreach (uint id in data.TableOf(type)!.Ids)
                if (data.GetData(type, id) == null) throw new InvalidDataException($"{type.Name} {id} is missing");
        yield return Line("load-all-battle-data-ms", start);
    }

    static string Line(string name, long start) =>
        string.Create(CultureInfo.InvariantCulture, $"{name}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
}
