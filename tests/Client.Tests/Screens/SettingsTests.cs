using net.tamrel.vorsk.schema;
using net.tamrel.vorsk.schema.user;
using tamrel;

namespace Vorsk.Client.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly PageFixture game = new();

    public SettingsTests()
    {
        (App.UserData.AccountLogin.DisplayName, App.UserData.AccountLogin.UserID) = ("Kim", 7);
        game.Server.On<ChangeName>(asked => asked.Request.NewName == "Lou"
            ? NETWORKCONSTANTS.NOT_AVAILABLE_NAME : new ResponseChangeNameT { Name = asked.Request.NewName });
        game.Server.On<RedeemCode>(asked => asked.Request.Code.Trim() == "AHOY"
            ? new ResponseRedeemCodeT() : NETWORKCONSTANTS.CODE_ALREADY_REDEEMED);
    }

    static AccountLoginData Account => App.UserData.AccountLogin;

    public void Dispose() => game.Dispose();

    [Fact]
    public void VolumesAreHeardAtOnce()
    {
        Open();
        game.All<Slider>("Volume")[0].Value = 0.25f;
        game.All<Slider>("Volume")[1].Value = 0.75f;
        Assert.Equal((0.25f, 0.75f), (AudioManager.Instance.MusicVolume, AudioManager.Instance.EffectVolume));
    }

    [Theory]
    [InlineData(true, 0, "Change for free", "Ann", "Ann", "new name")]
    [InlineData(false, 100, "100", "Ann", "Ann", "new name")]
    [InlineData(false, 99, "100", "Ann", "Kim", "more diamonds than you have")]
    [InlineData(true, 0, "Change for free", "Lou", "Kim", "")]
    public void ANameCostsWhatItsButtonSays(bool isFree, long diamonds, string price, string wanted, string given, string told)
    {
        App.Player.UpdateMyInfo(new() { FreeChangeName = isFree, Gem = diamonds });
        Open();
        game.Press("ChangeName");
        game.Wait(0.3f);
        Assert.Equal((price, !isFree), (game.Text("Cost"), game.Sees("Diamond")));
        Assert.False(game.CanPress("Change"));
        game.All<TextField>("ChangeNameInputField")[0].Text = wanted;
        game.Press("Change");
        game.Wait(0.3f);
        Assert.Contains(told, game.BoxText);
        Assert.Equal((given, given != wanted, isFree && given != wanted),
            (Account.DisplayName, game.Sees("ChangeNameInputField"), App.Player.NameChange));
        game.Answer(diamonds == 99 ? 1 : 0);
        Assert.Equal(given, game.Text("Name"));
        if (given != wanted) Assert.Equal(wanted, game.All<TextField>("ChangeNameInputField")[0].Text);
    }

    /// <summary>Diamonds are only taken by the button that tells so.</summary>
    [Theory]
    [InlineData(true, "Ann")]
    [InlineData(false, "Kim")]
    public void WhoTypesAtOnceAndPressesEnterHasTheNewNameIfItIsFree(bool isFree, string given)
    {
        App.Player.UpdateMyInfo(new() { FreeChangeName = isFree, Gem = 100 });
        Open();
        game.Press("ChangeName");
        game.Wait(0.3f);
        game.Type("Ann");
        Assert.Equal("Ann", game.All<TextField>("ChangeNameInputField")[0].Text);
        game.Type(Key.Enter);
        Assert.Equal(given, Account.DisplayName);
    }

    [Fact]
    public void ACodeIsSentAsItWasTypedAndOneThatWasRefusedIsThereToBeMended()
    {
        string[] codes = ["AHOI", " AHOY ", ""];
        Open();
        foreach (string code in codes)
        {
            game.Press("PromoCode");
            game.Wait(0.3f);
            var field = game.All<TextField>("Field")[0];
            Assert.Equal(code == " AHOY " ? "AHOI" : "", field.Text);
            field.Text = code;
            game.Press("Redeem");
            Assert.Equal(code == " AHOY ", game.BoxText!.Contains("is waiting in the inbox"));
            game.Answer(0);
        }
        Assert.Equal(codes, game.Server.Asked.OfType<RedeemCode>().Select(static asked => asked.Request.Code));
    }

    [Fact]
    public void AnotherLanguageIsAskedForAndThePresentOneIsNot()
    {
        Open();
        Choose("Language", "English");
        Assert.Null(game.Box);
        Choose("Language", "ไทย");
        Assert.Contains("starts again", game.BoxText);
        game.Answer(1);
        Assert.Equal((SystemLanguage.Unknown, "English"), (Account.Language, game.Text("Choice")));
    }

    [Theory]
    [InlineData(ScreenOrientation.Portrait, "Portrait")]
    [InlineData(ScreenOrientation.LandscapeRight, "Landscape")]
    [InlineData((ScreenOrientation)0, "Auto")]
    public void BattlesStandAsWasChosen(ScreenOrientation stored, string shown)
    {
        Account.BattleOrientation = stored;
        Open();
        Assert.Equal(shown, game.Text("Choice", 1));
        Choose("Battles", shown == "Landscape" ? "Portrait" : "Landscape");
        var kept = new AccountLoginData();
        kept.Load(App.Config.AccountRegistrationFileName);
        Assert.Equal(shown == "Landscape" ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft, kept.BattleOrientation);
    }

    [Fact]
    public void WhatThisMachineLacksIsNotOffered()
    {
        Open();
        Assert.All(["Social", "Help", "Terms", "Privacy", "Progression"], name => Assert.False(game.Sees(name)));
        Assert.False(game.CanPress("DownloadButton"));
    }

    [Fact]
    public void TheSupportServiceLearnsWhoAsks()
    {
        var chat = new SampleSupportChat();
        SingleInstances.Set<ISupportChat>(chat);
        Open();
        game.Press("Help");
        Assert.Equal(["log in /7  / 7 /  / Kim", "language en_US"], chat.Heard.Take(2));
        Assert.Contains("Player Display Name=Kim", chat.Heard[2]);
    }

    /// <param name="answers">To the questions, one after the other: y or n.</param>
    [Theory]
    [InlineData("free", "y", "linked")]
    [InlineData("broken", "y", "")]
    [InlineData("taken", "yny", "forced")]
    [InlineData("taken", "ynn", "")]
    [InlineData("taken", "yyn", "")]
    public void AnAccountCountsAsLinkedOnlyOnceTheServerSaysSo(string account, string answers, string token)
    {
        SingleInstances.Set<ISocialNetwork>(new SampleSocialNetwork(account));
        game.Server.On<LinkSocialAccount>(asked => asked.Request.AccessToken switch
        {
            "free" => new ResponseLinkFacebookAccountT { Token = "linked" },
            "taken" => NETWORKCONSTANTS.SOCIAL_ACCOUNT_LINKED,
            _ => NETWORKCONSTANTS.WRONG_ACCESS_TOKEN_SOCIAL,
        });
        game.Server.On<ForceLinkSocialAccount>(static _ => new ResponseForceLinkFacebookAccountT { Token = "forced" });
        game.Server.On<GetCompactHeroList>(static _ => new net.tamrel.vorsk.schema.hero.ResponseGetCompactHeroListT());
        Open();
        game.Press("Link");
        foreach (char answer in answers) game.Answer(answer == 'y' ? 0 : 1);
        Assert.Equal((token, token.Length > 0 ? account : "", token.Length > 0),
            (Account.Token, Account.SocialLoginID, game.Sees("Linked")));
    }

    /// <summary>The second time, the server would call it another player's.</summary>
    [Fact]
    public void AnAccountIsLinkedOnceHoweverOftenItIsAskedFor()
    {
        var network = new SlowSocialNetwork();
        SingleInstances.Set<ISocialNetwork>(network);
        network.GetReady();
        game.Server.On<LinkSocialAccount>(static _ => new ResponseLinkFacebookAccountT { Token = "linked" });
        Open();
        for (int i = 0; i < 2; i++)
        {
            game.Press("Link");
            game.Answer(0);
        }
        foreach (var answer in network.Windows) answer("free");
        Assert.Equal(("linked", 1), (Account.Token, game.Server.Asked.Count));
    }

    void Open()
    {
        CoreUI.Show<SettingsUI>();
        game.Wait(0.4f);
    }

    void Choose(string row, string option)
    {
        game.Scene.Find(row + "/Choice")!.Get<DropDown>()!.Toggle();
        game.Wait();
        game.All<Button>(option)[0].Click();
        game.Wait(0.3f);
    }
}
