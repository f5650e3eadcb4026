using Tamrel.Vorsk.GameData.Model;

namespace Vorsk.Client.Tests;

/// <summary>What home tells of a new level.</summary>
public sealed class LevelNewsTests : IDisposable
{
    readonly ClientFixture game = new();

    public LevelNewsTests()
    {
        game.AddRoot();
        App.Tables.Set<FeatureMaster>([new() { Id = 1, Name = "DAILY MISSIONS", RequiredLevel = 5 },
            new() { Id = 2, Name = "SHOWDOWN", RequiredLevel = 11 }]);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 4, 0, null)]
    [InlineData(4, 4, 0, null)]
    [InlineData(9, 4, 0, null)]
    [InlineData(4, 5, 0, "notice")]
    [InlineData(4, 5, 5, null)]
    [InlineData(4, 6, 6, "1")]
    [InlineData(4, 12, 0, "notice 1 2")]
    public void EachLevelAndWhatItOpensIsToldOnce(uint told, int now, int shownByResults, string? news)
    {
        App.UserData.AccountLogin.CurrentLevel = told;
        App.Player.UpdateMyInfo(new() { Level = now });
        if (shownByResults > 0) LevelNews.Instance.HasShown(shownByResults);

        var rise = LevelNews.Instance.Take();

        string? heard = rise is null ? null : string.Join(" ",
            (rise.IsTold ? [] : new[] { "notice" }).Concat(rise.Skipped.Select(static feature => $"{feature.Id}")));
        Assert.Equal((news, (uint)now), (heard, App.UserData.AccountLogin.CurrentLevel));
        Assert.Null(LevelNews.Instance.Take());
    }
}
