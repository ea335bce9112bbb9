/*
 * Moves through the lobby with HallState.Go and HallState.GoBack and checks that a page returns in
 * the state in which it was left. Each test enters the hall, opens several pages in a row and then
 * goes back through them in reverse order. What must survive is the inner state of a page, such as
 * its tab, its page number or an open detail view.
 */
using Skirmish.Client.Tests.Start;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>From screen to screen, and back.</summary>
public sealed class WayBackTests : HomeTest
{
    private const uint Brawler = 12;

    [Fact]
    public void Whoever_goes_on_from_a_page_comes_back_to_that_page()
    {
        EnterHall("Wick");
        HallState.Go(HallAchievementState.Name);
        Frames(2);
        UIHallAchievement.Instance.Pages.Show(2);

        UIHallMall.Go(eMallType.Role);
        Frames(2);
        Pointers.Click(Shelf.Tabs.Btns[1].SceneNode);

        HallState.Go(HallRoleInfoState.Name);
        UIHallRoleInfoDetail.ShowRoleSkin(Brawler);
        HallState.Go(HallRuneState.Name);
        Frames(2);

        // The steps back undo the visits in reverse: runes to Brawler's details, then to the
        // second tab of the role shelf, then to page 2 of the achievements.
        HallState.GoBack();
        Assert.Equal((true, Brawler), (UIHallRoleInfo.HasInstance, UIHallRoleInfoDetail.Instance.RoleId));
        HallState.GoBack();
        Frames(2);
        Assert.Equal(((int)eMallType.Role, 1), (UIHallMall.CurTab, Shelf.Tabs.CurIndex));
        HallState.GoBack();
        Assert.Equal(2, UIHallAchievement.Instance.Pages.Current);
    }

    [Fact]
    public void A_fighters_page_that_was_closed_stays_closed()
    {
        EnterHall("Wick");
        HallState.Go(HallRoleInfoState.Name);
        HallState.Go(HallRoleInfoState.Name, Brawler);
        Frames(2);
        // The details are closed before the page is left, so going back must show the role page
        // without them.
        UIHallRoleInfoDetail.Instance.Close();
        HallState.Go(HallRuneState.Name, 2u);
        HallState.Go(HallBagState.Name);
        HallState.GoBack();
        Assert.Equal(2u, UIHallRune.Instance.PageNum);
        HallState.GoBack();
        Assert.Equal((true, false), (UIHallRoleInfo.HasInstance, UIHallRoleInfoDetail.HasInstance));

        // A skip that names a fighter still opens the details, even though they were closed
        // earlier.
        FunctionSkip.SkipTo(eFunSkipType.Role, 1, (int)Brawler);
        Assert.Equal(Brawler, UIHallRoleInfoDetail.Instance.RoleId);
    }

    private static OfferPage Shelf => UIHallMall.Instance.SceneNode.GetBelow<OfferPage>()!;
}
