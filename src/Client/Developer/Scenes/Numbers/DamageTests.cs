using KelGameLogic;

namespace Vorsk.Client;

/// <summary>How much gets through of damage that counts in percent, by the attack of whoever deals it.</summary>
public sealed class PercentDamageCapTest : Diagnostic
{
    public uint Damage { get; set; }
    public float StatValue { get; set; }

    public void Test()
    {
        if (!ClientMstDataManager.Instance.IsLoaded) ClientMstDataManager.Instance.Load();
        var cap = ClientMstDataManager.Instance.GetData<GameMstData>(1)!.PercentDamageCap!;
        Log.Info($"result = {cap.CapDamage(FInt.FromFloat(StatValue), Damage)}");
    }
}

/// <summary>Has a number rise over somebody, as if he were hit.</summary>
public sealed class DamageNumberTest : Diagnostic
{
    public SceneObject MyParent { get; set; } = null!;
    public BattleDamageFeedbackManager DamageFeedback { get; set; } = null!;

    public void TestDamage(string number) => DamageFeedback.SpawnDamage(number, DAMAGE_TYPE.NORMAL, MyParent.Transform.Position);
}
