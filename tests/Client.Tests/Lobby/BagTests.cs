using Skirmish.Client.Tests.Start;
using Skirmish.Backend;

namespace Skirmish.Client.Tests.Lobby;

public sealed class BagTests : ServerTest
{
    [Fact]
    public void Selected_items_are_kept_after_a_reconnection()
    {
        EnterHall("Wick");
        Purse.Give(ServerHost.Instance.Server!.Players.Single().Login, Tables.ExperienceCards.Datas.Select(card =>
            new Msg.Award { Type = card.Type, Para = { (int)card.Id, 1 } }));
        LogInAgain();
        HallState.Go(HallBagState.Name);
        Frames(2);
        Pointers.Click(Slots[1].ObjBase);
        Frames(1);
        Assert.True(Slots[1].ObjSelect.ActiveSelf);
        LogInAgain();
        Assert.True(Slots[1].ObjSelect.ActiveSelf);
    }

    private static List<UIBagItem> Slots => [.. UIHallBag.Instance.Items.SceneNode.GetAllBelow<UIBagItem>()];
}
