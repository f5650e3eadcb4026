using System.Numerics;

namespace Vorsk.Client.Tests;

public sealed class DamageNumbersTests : IDisposable
{
    readonly ClientFixture client = new();
    readonly BattleDamageFeedbackManager numbers;

    public DamageNumbersTests() =>
        numbers = client.Scene.Templates.Create("effects/actors/Actors").Find("Numbers")!.Get<BattleDamageFeedbackManager>()!;

    public void Dispose() => client.Dispose();

    [Fact]
    public void NumbersAtOnePlaceMakeRoomForEachOtherAndTheNewestIsOnTop()
    {
        foreach (uint amount in (uint[])[1234, 56, 789]) numbers.SpawnDamage(amount, DAMAGE_TYPE.CRIT, Vector3.Zero);
        client.Frame(0.05f);
        var texts = Shown();
        Assert.Equal(["1234!", "56!", "789!"], texts.Select(text => text.Text));
        for (int i = 1; i < texts.Count; i++)
            for (int j = 0; j < i; j++)
            {
                var apart = Vector3.Abs(texts[i].Transform.Position - texts[j].Transform.Position);
                Assert.True(apart.X > 1 || apart.Z > 0.4f, $"{texts[i].Text} covers {texts[j].Text}");
            }
    }

    [Fact]
    public void ANumberIsGoneAfterItsTimeButNotWhileTheBattleStands()
    {
        numbers.SpawnDamage("MISS", DAMAGE_TYPE.MISS, new(5, 0, 0));
        numbers.OnPause(true);
        client.Frames(20);
        Assert.Equal(5, Assert.Single(Shown()).Transform.Position.X, 1f);
        numbers.OnPause(false);
        client.Frames(10);
        Assert.Empty(Shown());
    }

    /// <summary>From the lowest to the topmost.</summary>
    List<SpriteText> Shown()
    {
        var texts = new List<SpriteText>();
        numbers.Object.GetAll(texts);
        texts.Sort((a, b) => a.Order.CompareTo(b.Order));
        return texts;
    }
}
