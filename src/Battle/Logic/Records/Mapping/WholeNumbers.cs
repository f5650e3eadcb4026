using System.Text.Json;

namespace KelGameLogic;

/// <summary>Whole numbers of JSON, also from writers that put ".0" behind them.</summary>
static class WholeNumbers
{
    public static uint ToUInt(this JsonElement json) =>
        json.TryGetUInt32(out uint number) ? number : Convert.ToUInt32(json.GetDecimal());

    public static long ToLong(this JsonElement json) =>
        json.TryGetInt64(out long number) ? number : Convert.ToInt64(json.GetDecimal());
}
