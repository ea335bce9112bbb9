using Skirmish.Backend;

namespace Skirmish.Client.Tests.Start;

/// <summary>Screens that stay open over midnight or a lost connection must show the same as if they were opened afterwards.</summary>
public sealed class OpenScreensTests : ServerTest
{
    // Seconds until midnight has passed.
    private const int WaitSeconds = 5;

    // A Sunday, and the last day of a month.
    private static readonly DateTime BeforeMidnight = new(2027, 1, 31, 23, 59, 58);

    private static GameServer Server => ServerHost.Instance.Server!;

    [Theory]
    [InlineData(nameof(HallMainState), 1)]
    [InlineData(nameof(HallTaskState), 1)]
    [InlineData(nameof(HallBattlePassportState), 4)]
    [InlineData(nameof(HallRewardsState), 6)]
    [InlineData(nameof(HallActNoticeState), 2)]
    [InlineData(nameof(HallRankState), 1)]
    [InlineData(nameof(HallMallState), 6)]
    [InlineData(nameof(HallCorpsState), 5)]
    [InlineData(nameof(HallBattlePassportState), 4, -24)] // The second week of the passport begins.
    public void Screens_that_are_open_at_midnight_show_the_new_day(string stateName, int tabs, int days = 0)
    {
        EnterHall("Wick");
        CreateClan();
        Server.Calendar.Zone = TimeZoneInfo.Utc;
        for (var tab = 0; tab < tabs; tab++)
        {
            SetTime(BeforeMidnight.AddDays(days - 1));
            SetTime(BeforeMidnight.AddDays(days));

            // Reset the start of the month, which has already been handled for the previous page.
            Server.Store.Get<Diary>(SelfPlayerInfo.Instance.UserId).LastMonth = null;
            Open(stateName, tab);
            Server.ClockOffset += WaitSeconds;
            Frames(30 * WaitSeconds);
            var atMidnight = VisibleTexts();

            HallState.Go(HallFriendsState.Name);
            Frames(2);
            Open(stateName, tab);
            Assert.Equal(atMidnight, VisibleTexts());
        }
    }

    [Theory]
    [InlineData(nameof(HallMainState))]
    [InlineData(nameof(HallTaskState))]
    [InlineData(nameof(HallBattlePassportState))]
    [InlineData(nameof(HallRewardsState))]
    [InlineData(nameof(HallActNoticeState))]
    [InlineData(nameof(HallRankState))]
    [InlineData(nameof(HallFriendsState))]
    [InlineData(nameof(HallEmailState))]
    [InlineData(nameof(HallMomentsState))]
    [InlineData(nameof(HallMallState))]
    [InlineData(nameof(HallBagState))]
    [InlineData(nameof(HallRuneState))]
    [InlineData(nameof(HallRoleInfoState))]
    [InlineData(nameof(HallAchievementState))]
    [InlineData(nameof(HallBindAccountState))]
    [InlineData(nameof(HallSettingsState))]
    [InlineData(nameof(HallCorpsState))]
    public void Open_screens_look_the_same_after_a_reconnection(string stateName)
    {
        EnterHall("Wick");
        CreateClan();
        var link = HallConnector.Instance.HallNetwork;
        for (var tab = 0; ShowTab(stateName, tab); tab++)
        {
            var before = TextsWithoutDigits();
            link.Disconnect();
            Until(() => !link.Logined);
            Until(() => link.Logined && TextsWithoutDigits().SequenceEqual(before));
        }
    }

    [Fact]
    public void A_season_that_ends_at_midnight_is_reviewed_and_the_next_one_begins()
    {
        EnterHall("Wick");
        Server.Calendar.Zone = TimeZoneInfo.Utc;
        SetTime(BeforeMidnight.AddDays(-1));
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        PlayBattle();
        // A minute early, because the login may take some seconds on a busy machine.
        SetTime(BeforeMidnight.AddMinutes(-1));
        Open(nameof(HallMainState), tab: 0);
        HallState.ClosePopups();
        var (self, passport) = (SelfPlayerInfo.Instance, BattlePassportMgr.Instance);
        var (season, money, page) = (self.PlayerInfo.CurrentSeason, self.GetAttrValue(PlayerAttrType.Money), passport.AllBPLvAwardDatas[0]);

        Server.ClockOffset += 60 + WaitSeconds;
        Until(() => UIRankSeasonEval.HasInstance);
        Frames(30);
        Press("Result_On");
        Until(() => UIPopupAward.HasInstance);
        Frames(10);
        Assert.False(UIRankNewSeason.HasInstance);

        // The next popup must wait until this one is closed.
        Until(() =>
        {
            if (UIPopupAward.HasInstance)
                UIPopupAward.Instance.Close();
            return UIRankNewSeason.HasInstance;
        });
        Assert.Equal(season + 1, self.PlayerInfo.CurrentSeason);
        Assert.NotEqual(page.BaseData.Id, passport.AllBPLvAwardDatas[0].BaseData.Id);
        Assert.True(self.GetAttrValue(PlayerAttrType.Money) > money);
        LogInAgain();
        Assert.Equal(season + 1, self.PlayerInfo.CurrentSeason);
        Assert.False(UIRankSeasonEval.HasInstance);
    }

    private void CreateClan()
    {
        CorpsManager.Instance.ReqCreateCorps("Owls", "Up late.", 1, 0);
        Until(() => CorpsManager.Instance.Inited);
    }

    /// <summary>Opens the screen and selects a tab. Returns false if there is no such tab. Tab 0 is the default.</summary>
    private bool ShowTab(string stateName, int tab)
    {
        HallState.Go(HallModesState.Name);
        Frames(2);
        Open(stateName, tab: 0);
        var tabs = Pages().Where(node => node.Get<TabButton>()).ToList();
        if (tab > tabs.Count)
            return false;
        if (tab > 0)
            Pointers.Click(tabs[tab - 1]);
        WaitForReplies();
        return true;
    }

    /// <summary>The visible texts without digits, because countdowns change.</summary>
    private static List<string> TextsWithoutDigits() =>
        [.. VisibleTexts().Select(text => string.Concat(text.Where(character => !char.IsDigit(character)))).Order()];

    private static void Open(string stateName, int tab)
    {
        HallMainState.DontShowPopups = true;
        HallState.Go(stateName);
        Frames(2);
        if (tab > 0)
            Pages().First(node => node.Get<PageHost>()).Get<PageHost>()!.Show(tab);
        Frames(30);
    }

    // Without popups that open automatically, and without the chat.
    private static List<string> VisibleTexts()
    {
        HallState.ClosePopups();
        Frames(30);
        return
        [
            .. Pages().Select(node => node.Get<Label>()).Where(label => label && label.Text != "" && !label.SceneNode.GetAbove<UIMarquee>())
                .Select(label => label!.Text).Order(),
        ];
    }

    private static IEnumerable<SceneNode> Pages() =>
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Rectangle>())
            .Select(rectangle => rectangle.SceneNode).Where(node => node.Active);

    private void SetTime(DateTime time)
    {
        Server.ClockOffset += (long)(time - Server.Calendar.Now).TotalSeconds;
        LogInAgain();
    }
}
