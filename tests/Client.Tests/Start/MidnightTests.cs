using Skirmish.Home;

namespace Skirmish.Client.Tests.Start;

/// <summary>A page that is open at midnight shows what it would show if it were opened then.</summary>
public sealed class MidnightTests : HomeTest
{
    // Seconds: midnight is over then.
    private const int Wait = 5;

    // A Sunday, and the last day of its month.
    private static readonly DateTime LastMoment = new(2027, 1, 31, 23, 59, 58);

    private static HomeServer Home => HomeHost.Instance.Home!;

    [Theory]
    [InlineData(nameof(HallMainState), 1)]
    [InlineData(nameof(HallTaskState), 1)]
    [InlineData(nameof(HallBattlePassportState), 4)]
    [InlineData(nameof(HallRewardsState), 6)]
    [InlineData(nameof(HallActNoticeState), 2)]
    public void Pages_that_are_open_at_midnight_turn_to_the_new_day(string place, int tabs)
    {
        EnterHall("Wick");
        Home.Calendar.Zone = TimeZoneInfo.Utc;
        for (var tab = 0; tab < tabs; tab++)
        {
            TurnTo(LastMoment.AddDays(-1));
            TurnTo(LastMoment);
            Open(place, tab);
            Home.Ahead += Wait;
            Frames(30 * Wait);
            var turned = Words();

            HallState.Go(HallFriendsState.Name);
            Frames(2);
            Open(place, tab);
            Assert.Equal(turned, Words());
        }
    }

    [Fact]
    public void A_season_ends_at_midnight_with_a_look_back_and_the_next_one_begins()
    {
        EnterHall("Wick");
        Home.Calendar.Zone = TimeZoneInfo.Utc;
        TurnTo(LastMoment.AddDays(-1));
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        PlayBattle();
        TurnTo(LastMoment);
        Open(nameof(HallMainState), tab: 0);
        HallState.ClosePopups();
        var (self, passport) = (SelfPlayerInfo.Instance, BattlePassportMgr.Instance);
        var (season, money, page) = (self.PlayerInfo.CurrentSeason, self.GetAttrValue(PlayerAttrType.Money), passport.AllBPLvAwardDatas[0]);

        Home.Ahead += Wait;
        Until(() => UIRankSeasonEval.HasInstance);
        Frames(30);
        Press("Result_On");
        Until(() => UIRankNewSeason.HasInstance);
        Assert.Equal(season + 1, self.PlayerInfo.CurrentSeason);
        Assert.NotEqual(page.BaseData.Id, passport.AllBPLvAwardDatas[0].BaseData.Id);
        Assert.True(self.GetAttrValue(PlayerAttrType.Money) > money);
        SignInAgain();
        Assert.Equal(season + 1, self.PlayerInfo.CurrentSeason);
        Assert.False(UIRankSeasonEval.HasInstance);
    }

    private static void Open(string place, int tab)
    {
        HallMainState.DontShowPopups = true;
        HallState.Go(place);
        Frames(2);
        if (tab > 0)
            Pages().First(node => node.Get<PageHost>()).Get<PageHost>()!.Show(tab);
        Frames(30);
    }

    // Without what opened by itself, and what is cried out in the street.
    private static List<string> Words()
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
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Rectangle>()).Select(rectangle => rectangle.SceneNode).Where(node => node.Active);

    private void TurnTo(DateTime time)
    {
        Home.Ahead += (long)(time - Home.Calendar.Now).TotalSeconds;
        SignInAgain();
    }
}
