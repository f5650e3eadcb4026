using System.Text.Json;
using net.tamrel.vorsk.schema.user;

namespace Vorsk.Client.Tests;

public sealed class TutorialFlowTests : IDisposable
{
    readonly ClientFixture game = new();
    readonly AnsweringServer server = new();
    readonly TutorialManager lessons;
    readonly List<string> saved = [];

    public TutorialFlowTests()
    {
        var root = game.Scene.Templates.Create("scenes/Root");
        server.On<UpdateTutorial>(save =>
        {
            saved.Add($"{save.Request.Checkpoint}{(save.Request.IsFinished ? "!" : "")}");
            return new ResponseUpdateTutorialT();
        });
        lessons = TutorialManager.Instance ?? root.Add<TutorialManager>();
        Assert.Equal("", lessons.Init(game.Scene.Templates.Load<TutorialFlow>("lessons/flow"), App.UserData.Tutorial));
    }

    public void Dispose() => game.Dispose();

    string Step => lessons.Runner!.CurrentTutorialComponent;

    [Theory]
    [InlineData("TEAM_MANAGEMENT_SELECT_TEAM_MANAGEMENT", "TEAM_MANAGEMENT_SELECT_RECRUIT_HERO",
        ConstEvents.Home_BottomButtonPressed, "Team")]
    [InlineData("TEAM_MANAGEMENT_SELECT_TEAM_MANAGEMENT", "TEAM_MANAGEMENT_SELECT_TEAM_MANAGEMENT",
        ConstEvents.Home_BottomButtonPressed, "Shop")]
    [InlineData("TEAM_MANAGEMENT_SELECT_RECRUIT_HERO", "TEAM_MANAGEMENT_RECRUIT_HERO_CONFIRM_POPUP",
        ConstEvents.TeamManagement_HeroIconPressed, 401L)]
    [InlineData("TEAM_MANAGEMENT_SELECT_RECRUIT_HERO", "TEAM_MANAGEMENT_SELECT_RECRUIT_HERO",
        ConstEvents.TeamManagement_HeroIconPressed, 402)]
    [InlineData("MISSION_T1_WAIT_FOR_BATTLE_FINISH", "MISSION_T1_POSTDIALOGUE_BEGIN", ConstEvents.Battle_Finish, 1191u, true)]
    [InlineData("MISSION_T1_WAIT_FOR_BATTLE_FINISH", "DLCDOWNLOAD", ConstEvents.Battle_Finish, 1191u, false)]
    [InlineData("GACHA_BOX_PURCHASE_APPLIED_TO_SERVER", "GACHA_BOX_SELECT_SHOP_ITEM",
        ConstEvents.Gacha_AppliedPurchaseToServer, false)]
    [InlineData("ENTERFIRSTMISSION_SELECT_BATTLE", "ENTERFIRSTMISSION_WAIT_FOR_HOME", ConstEvents.Home_BattlePressed, 1102u)]
    [InlineData("ENTERFIRSTMISSION_SELECT_BATTLE", "END", ConstEvents.Home_BattlePressed, 1101L)]
    public void AStepLeadsOnWhenWhatItWaitsForHappens(string step, string next, ConstEvents happening, params object[] values)
    {
        App.UserData.Tutorial.CurrentCheckpoint = "DLCDOWNLOAD";
        lessons.Run();
        lessons.Runner!.NextTo(step, skipOnExit: true);
        App.EventSystem.Broadcast(happening, this, values);
        Assert.Equal(next, Step);
    }

    [Theory]
    [InlineData("MISSION_T0_SKILL_TUTORIAL", true, false)]
    [InlineData("DLCDOWNLOAD", false, false)]
    [InlineData("GACHA_BOX_SELECT_SHOP", false, true)]
    [InlineData("no such step", false, false)]
    public void TheLastCheckpointIsComparedWithAStep(string step, bool isAfter, bool isBefore)
    {
        App.UserData.Tutorial.CurrentCheckpoint = "DLCDOWNLOAD";
        lessons.Run();
        Assert.Equal((isAfter, isBefore),
            (lessons.IsLastCheckpointAfter(step, checkEqualTo: false),
                lessons.IsLastCheckpointBefore(step, checkEqualTo: false)));
        Assert.Equal(step == "DLCDOWNLOAD", lessons.IsStepACheckpoint(step));
    }

    /// <summary>
    /// Of the places that were saved, those that aren't checkpoints lead to the first checkpoint of the list that isn't later.
    /// </summary>
    [Theory]
    [InlineData("", "MISSION_T0_WAIT_FOR_BATTLE_START")]
    [InlineData("no such step", "MISSION_T0_WAIT_FOR_BATTLE_START")]
    [InlineData("MISSION_T0_SKILL_TUTORIAL", "MISSION_T0_WAIT_FOR_BATTLE_START")]
    [InlineData("GACHA_BOX_SELECT_SHOP", "MISSION_T0_WAIT_FOR_BATTLE_START")]
    [InlineData("DLCDOWNLOAD", "DLCDOWNLOAD")]
    [InlineData("ENTERFIRSTMISSION_WAIT_FOR_HOME", "ENTERFIRSTMISSION_WAIT_FOR_HOME")]
    public void ASavedPlaceLeadsToACheckpoint(string saved, string start)
    {
        App.UserData.Tutorial.CurrentCheckpoint = saved;
        lessons.Run();
        Assert.Equal(start, Step);
    }

    [Theory]
    [InlineData("END", "END", "")]
    [InlineData("", "END", "The sequence is empty.")]
    [InlineData("DLCDOWNLOAD", "END", "The sequence list should have END sequence as the last.")]
    [InlineData("END DLCDOWNLOAD", "END", "The sequence list should have END sequence as the last.")]
    [InlineData("END", "", "The checkpoints list is empty. There must be at least END TutorialComponent included.")]
    [InlineData("END", "DLCDOWNLOAD", "Could not find END TutorialComponent inside the checkpoints. It is required.")]
    public void LessonsWithoutAnEndAreRefused(string sequence, string checkpoints, string fault)
    {
        var flow = new TutorialFlow
        {
            Lessons = [.. Steps(sequence).Select(static step => new Lesson { Step = step })],
            ResumedAt = Steps(checkpoints),
        };
        Assert.Equal(fault, flow.ApplyUIToActualFields());
        Assert.Equal(fault.Length == 0 ? 1 : 0, flow.Steps.Count);

        static List<TutorialComponents> Steps(string names) =>
            [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static name => Enum.Parse<TutorialComponents>(name))];
    }

    [Fact]
    public void ToolsGetTheLessonsAsADocument()
    {
        using var document = JsonDocument.Parse(lessons.Config.SerializeToJSON());
        var flow = document.RootElement;
        Assert.Equal(["version", "steps", "sequence", "checkpoints"], flow.EnumerateObject().Select(static part => part.Name));
        Assert.Equal("1", flow.GetProperty("version").GetString());
        Assert.Equal("DLCDOWNLOAD", flow.GetProperty("steps").GetProperty("DLCDOWNLOAD").GetProperty("stepname").GetString());
        Assert.Equal("END", flow.GetProperty("sequence").EnumerateArray().Last().GetString());
        Assert.Equal("v1_0_MISSION_T0_WAIT_FOR_BATTLE_START", lessons.Config.ToAnalyticsFormat(0));
    }

    [Fact]
    public void APlayerGoesOnAtACheckpointAndFinishesOnce()
    {
        App.UserData.Tutorial.CurrentCheckpoint = "GACHA_BOX_SELECT_SHOP";
        lessons.Run();
        Assert.NotEqual("GACHA_BOX_SELECT_SHOP", Step);
        Assert.True(TutorialHelper.IsInTutorial());

        server.Holds = true;
        saved.Clear();
        lessons.Runner!.NextTo("END", skipOnExit: false);
        Assert.Equal((false, true), (lessons.IsOperationSaveFinished(), lessons.IsOperationReportFinished()));
        server.LetGo();
        Assert.True(lessons.IsOperationSaveFinished());
        Assert.Equal(["END", "END!"], saved);
        Assert.False(TutorialHelper.IsInTutorial());
        lessons.Run();
        Assert.False(lessons.IsTutorialFlowRunning);
        Assert.EndsWith("_END", lessons.Runner.ToAnalyticsFormat());
        lessons.Runner.Next(skipOnExit: true);
        Assert.Equal((true, "INVALID"), (lessons.Runner.IsFinished, Step));
    }

    [Fact]
    public void DevelopersCanHaveThemBeginAnew()
    {
        App.UserData.Tutorial.CurrentCheckpoint = "END";
        lessons.DebugReset();
        Assert.Equal((true, ""), (lessons.IsDebugReset(), lessons.GetDebugResetTo()));
        lessons.Run();
        Assert.Equal((false, "MISSION_T0_WAIT_FOR_BATTLE_START"), (lessons.IsDebugReset(), Step));
    }
}
