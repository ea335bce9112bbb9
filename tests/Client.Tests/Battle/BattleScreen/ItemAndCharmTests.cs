/*
 * Tests the charm pages and the item buttons of the battle screen in the prepared scene
 * "ItemsAndBuffs". The constructor opens the scene for each test and lets 60 frames pass. The
 * tests then operate the controls and compare them with the state of the host player, which
 * changes only after some frames.
 */
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class ItemAndCharmTests : SceneTest
{
    public ItemAndCharmTests()
    {
        GameObjectPoolMgr.CreateInstance();
        Assert.True(Showcase.Open("ItemsAndBuffs"));
        Frames(60);
    }

    private static BattlePlayer Host => GameStuff.HostPlayer!;

    [Fact]
    public void Selecting_a_page_of_charms_sends_a_command_and_updates_the_icons()
    {
        var charms = UIBattle.Instance.GetPlayerCtrlItem<UIPlayerCrystalCtrlItem>()!;
        Assert.Equal(Tables.RuneSlots.Datas.Count, charms.Crystals.Length);
        Assert.Equal(0, charms.CrystalPageDropDown.Value);
        var before = charms.Crystals[0].ImgIcon.Sprite;

        charms.CrystalPageDropDown.Value = 1;
        // The choice is just a command at first, so page 1 stays in use until frames have run.
        // Index 1 of the list stands for the page with id 2.
        Assert.Equal(1u, Host.UsingPage!.Data.Id);
        Frames(5);
        Assert.Equal(2u, Host.UsingPage.Data.Id);
        Assert.NotSame(before, charms.Crystals[0].ImgIcon.Sprite);
        Assert.Equal(1, charms.CrystalPageDropDown.Value);
    }

    [Fact]
    public void Pages_without_a_name_are_listed_by_their_number()
    {
        var charms = UIBattle.Instance.GetPlayerCtrlItem<UIPlayerCrystalCtrlItem>()!;
        Assert.Equal(["Left pocket", "Set 2"], charms.CrystalPageDropDown.Options.Select(option => option.Text));
    }

    [Fact]
    public void A_click_uses_an_item_and_holding_it_shows_its_description()
    {
        Pointers.Release(Vector2.Zero);
        var item = UIBattle.Instance.GetPlayerCtrlItem<UIPropCtrlItem>()!.ItemButtons[0];
        var position = Canvas.PixelOf(item.SceneNode);
        Pointers.Press(position, 2);
        Frames(45);
        Assert.True(item.TipsNode.ActiveSelf);
        Pointers.Release(position, 2);
        Frames(5);
        // A long press shows the description without using the item, so all three are left. The
        // quick press below uses one.
        Assert.Equal((3, false), (Host.PropList[0].LeftCnt, item.TipsNode.ActiveSelf));

        Pointers.Press(position, 2);
        Pointers.Release(position, 2);
        Frames(5);
        Assert.Equal((2, "2"), (Host.PropList[0].LeftCnt, item.TxtCount.Text));
        Assert.InRange(item.CdImg.FillAmount, 0.9f, 1);
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
