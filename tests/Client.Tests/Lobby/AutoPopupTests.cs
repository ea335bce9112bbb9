/*
 * Checks that a popup appears once for each account, with a test popup that records the account
 * whenever TryMarkShown lets it through.
 */
using Skirmish.Lobby;

namespace Skirmish.Client.Tests;

public sealed class TestAutoPopup : AutoPopup
{
    public List<string> ShownTo { get; } = [];

    public override PopupOrder Order => PopupOrder.Pictures;

    public override void Show()
    {
        if (TryMarkShown())
            ShownTo.Add(AccountProfile.Accout!);
    }
}

public class AutoPopupTests : SceneTest
{
    [Fact]
    public void A_popup_is_shown_once_to_each_account()
    {
        var popup = new TestAutoPopup();
        // Ada returns after Ben, so remembering only the latest account would not pass.
        foreach (var player in (string[])["ada-greeted", "ada-greeted", "ben-greeted", "ada-greeted"])
        {
            AccountProfile.Accout = player;
            popup.Show();
        }
        // Static state, which would otherwise outlive this test.
        AccountProfile.Accout = null;
        Assert.Equal(["ada-greeted", "ben-greeted"], popup.ShownTo);
    }
}
