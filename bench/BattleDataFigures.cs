using System.Diagnostics;
using System.Globalization;
using KelGameLogic;
using Vorsk.Client;
using Vorsk.Engine;

/// <summary>What it costs to read every battle record of the game, as the first time after a start.</summary>
static class BattleDataFigures
{
    public static IEnumerable<string> Run()
    {
        long start = Stopwatch.GetTimestamp();
        var data = new ClientMstDataManager { GDDataPath = ContentFolder.Get(GameUtilities.MstDataFolderName) };
        data.Load();
        foreach (var type in MstDataManager.TableTypes)
            foreach (uint id in data.TableOf(type)!.Ids)
                if (data.GetData(type, id) == null) throw new InvalidDataException($"{type.Name} {id} is missing");
        yield return string.Create(CultureInfo.InvariantCulture, $"load-battle-data-ms: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
    }
}
