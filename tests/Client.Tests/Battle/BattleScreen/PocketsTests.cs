/*
 * Tests the rune pages and the item buttons of the battle screen in the prepared scene "Pockets".
 * Each test gets a freshly opened scene, operates a control, runs frames and compares the screen
 * with the state of the host player.
 */
using Skirmish.Scenes;

namespace Skirmish.Client.Tests.BattleScreen;

public sealed class PocketsTests : SceneTest
{
    public PocketsTests()
    {
        GameObjectPoolMgr.CreateInstance();
        Assert.True(Showcase.Open("Pockets"));
        Frames(60);
    }

    private static BattlePlayer Host => GameStuff.HostPlayer!;

    [Fact]
    public void Selecting_a_page_of_runes_sends_a_command_and_updates_the_icons()
    {
        var runes = UIBattle.Instance.GetPlayerCtrlItem<UIPlayerCrystalCtrlItem>()!;
        Assert.Equal(0, runes.CrystalPageDropDown.Value);
        var before = runes.Crystals[0].ImgIcon.Sprite;

        runes.CrystalPageDropDown.Value = 1;
        // Still the old page, because the command has not been carried out yet. Five frames later
        // the page with id 2 is in use.
        Assert.Equal(1u, Host.UsingPage!.Data.Id);
        Frames(5);
        Assert.Equal(2u, Host.UsingPage.Data.Id);
        Assert.NotSame(before, runes.Crystals[0].ImgIcon.Sprite);
        Assert.Equal(1, runes.CrystalPageDropDown.Value);
    }

    [Fact]
    public void A_click_uses_an_item_and_holding_it_shows_its_description()
    {
        Pointers.Release(Vector2.Zero);
        var bread = UIBattle.Instance.GetPlayerCtrlItem<UIPropCtrlItem>()!.ItemButtons[0];
        var place = Canvas.PixelOf(bread.SceneNode);
        Pointers.Press(place, 2);
        // 45 frames are long enough to count as holding, so the release only hides the description
        // and the count stays at 3.
        Frames(45);
        Assert.True(bread.TipsNode.ActiveSelf);
        Pointers.Release(place, 2);
        Frames(5);
        Assert.Equal((3, false), (Host.PropList[0].LeftCnt, bread.TipsNode.ActiveSelf));

        Pointers.Press(place, 2);
        Pointers.Release(place, 2);
        Frames(5);
        Assert.Equal((2, "2"), (Host.PropList[0].LeftCnt, bread.TxtCount.Text));
        // The cooldown has just begun, so the picture must still be almost full.
        Assert.InRange(bread.CdImg.FillAmount, 0.9f, 1);
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
