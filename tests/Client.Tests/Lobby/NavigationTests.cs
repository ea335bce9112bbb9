using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>Navigation between screens, and back.</summary>
public sealed class NavigationTests : ServerTest
{
    private const uint Brawler = 12;

    [Fact]
    public void Going_back_returns_to_the_same_tab()
    {
        EnterHall("Wick");
        HallState.Go(HallAchievementState.Name);
        Frames(2);
        UIHallAchievement.Instance.Pages.Show(2);

        UIHallMall.Go(eMallType.Role);
        Frames(2);
        Pointers.Click(CurrentPage.Tabs.Btns[1].SceneNode);

        HallState.Go(HallRoleInfoState.Name);
        UIHallRoleInfoDetail.ShowRoleSkin(Brawler);
        HallState.Go(HallRuneState.Name);
        Frames(2);

        HallState.GoBack();
        Assert.Equal((true, Brawler), (UIHallRoleInfo.HasInstance, UIHallRoleInfoDetail.Instance.RoleId));
        HallState.GoBack();
        Frames(2);
        Assert.Equal(((int)eMallType.Role, 1), (UIHallMall.CurTab, CurrentPage.Tabs.CurIndex));
        HallState.GoBack();
        Assert.Equal(2, UIHallAchievement.Instance.Pages.Current);
    }

    [Fact]
    public void Going_back_does_not_reopen_a_closed_page()
    {
        EnterHall("Wick");
        HallState.Go(HallRoleInfoState.Name);
        HallState.Go(HallRoleInfoState.Name, Brawler);
        Frames(2);
        UIHallRoleInfoDetail.Instance.Close();
        HallState.Go(HallRuneState.Name, 2u);
        HallState.Go(HallBagState.Name);
        HallState.GoBack();
        Assert.Equal(2u, UIHallRune.Instance.PageNum);
        HallState.GoBack();
        Assert.Equal((true, false), (UIHallRoleInfo.HasInstance, UIHallRoleInfoDetail.HasInstance));

        FunctionSkip.SkipTo(eFunSkipType.Role, 1, (int)Brawler);
        Assert.Equal(Brawler, UIHallRoleInfoDetail.Instance.RoleId);
    }

    [Fact]
    public void The_passport_opens_at_the_current_or_the_requested_level()
    {
        EnterHall("Wick");
        BattlePassportMgr.Instance.InitByLogin(new() { Lvl = 12, AwardLevels = { Enumerable.Range(1, 12).Select(level => (uint)level) } });
        HallState.Go(HallBattlePassportState.Name);
        AssertVisible(12);
        HallState.GoBack();
        UIHallBattlePassport.Go(19);
        AssertVisible(19);

        void AssertVisible(int level)
        {
            Frames(3);
            var levels = UIHallBattlePassport.Instance.SceneNode.GetBelow<ScrollViewFiller>()!;
            Assert.InRange(level, levels.EndIdx - levels.ActiveItems.Count + 1, levels.EndIdx);
        }
    }

    [Fact]
    public void Monthly_rewards_open_at_the_current_day()
    {
        EnterHall("Wick");
        Server.Receive(Envelope.Wrap(new Msg.CSNtfPassDayBody { LoginDays = new() { LoinDays = new() { Days = 25 } } }));
        HallState.Go(HallBattlePassportState.Name, new PageTarget(2));
        Frames(3);
        Assert.True(UIHallBattlePassport.Instance.SceneNode.GetBelow<UIRewardsMLA>()!.Scroll.Offset.Y > 0);
    }

    private static OfferPage CurrentPage => UIHallMall.Instance.SceneNode.GetBelow<OfferPage>()!;
}
