using System.Text.RegularExpressions;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>
/// Screens that stay open must show the same as if they were opened again, after the player has received something or has visited other
/// screens.
/// </summary>
public sealed partial class RefreshTests : ServerTest
{
    [Theory]
    [InlineData(nameof(HallTaskState))]
    [InlineData(nameof(HallBattlePassportState))]
    [InlineData(nameof(HallRewardsState))]
    [InlineData(nameof(HallBagState))]
    [InlineData(nameof(HallRuneState))]
    [InlineData(nameof(HallRoleInfoState))]
    public void Open_screens_update_after_gifts_and_visits_to_other_screens(string stateName)
    {
        EnterHall("Wick");
        HallMainState.DontShowPopups = true;
        Open(stateName);
        var tabs = Tabs().Count;
        for (var tab = 0; tab <= tabs; tab++)
        {
            SelectTab(tab);
            Server.Receive(Envelope.Put(new Msg.CSRspReportGuid
            {
                Awards = { Award(Msg.ITEMTYPE.Money, 700), Award(Msg.ITEMTYPE.Diamond, 70),
                    Award(Msg.ITEMTYPE.SkinPiece, 7), Award(Msg.ITEMTYPE.Crystal, 1, 3) },
            }));
            Frames(30);
            if (tab > 0 && tabs > 1)
            {
                SelectTab(tab % tabs + 1);
                SelectTab(tab);
            }
            var currentTexts = VisibleTexts();
            HallState.Go(HallModesState.Name);
            Frames(2);
            Open(stateName);
            SelectTab(tab);
            Assert.Equal(VisibleTexts(), currentTexts);
        }
    }

    private static Msg.Award Award(Msg.ITEMTYPE type, params int[] para) => new() { Type = type, Para = { para } };

    private void Open(string stateName)
    {
        HallState.Go(stateName);
        WaitForReplies();
    }

    private void SelectTab(int tab)
    {
        if (tab == 0)
            return;
        Pointers.Click(Tabs()[tab - 1]);
        WaitForReplies();
    }

    private static List<SceneNode> Tabs() => [.. Pages().Where(node => node.Get<TabButton>())];

    private static List<string> VisibleTexts()
    {
        HallState.ClosePopups();
        Frames(30);
        return
        [
            .. Pages().Select(node => node.Get<Label>())
                .Where(label => label && label.Text != "" && !label.SceneNode.GetAbove<UIMarquee>() && !Countdown().IsMatch(label.Text))
                .Select(label => label!.Text).Order(),
        ];
    }

    // Countdowns may have changed.
    [GeneratedRegex(@"\d[:dhm]")]
    private static partial Regex Countdown();

    private static IEnumerable<SceneNode> Pages() =>
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Rectangle>())
            .Select(rectangle => rectangle.SceneNode).Where(node => node.Active);
}
