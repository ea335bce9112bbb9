namespace Skirmish.Client.Tests.Talents;

public sealed class TalentChoiceTests : SceneTest
{
    private const uint LaneMap = 1016;
    private const int HomeOpens = 4 * 30;

    private readonly UITalentCtrlItem _offer;

    public TalentChoiceTests()
    {
        Display.Size = new(960, 540);
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, LaneMap);
        while (!battle.Running)
            Frames(1);
        Frames(HomeOpens);
        _offer = UIBattle.Instance.GetPlayerCtrlItem<UITalentCtrlItem>()!;
    }

    private static Entity Hero => GameStuff.HostPlayer!.RoleEntity!;

    [Fact]
    public void Each_level_offers_new_talents()
    {
        Assert.True(_offer.TalentItemRoot.Active);
        var health = Hero.Unit!.HpAttr.MaxValue;
        var speed = Hero.Attr.GetAttrValue(AttrType.MoveSpeed);
        Click(_offer.OptItems[1]);
        Assert.Equal((1, 1), (Hero.Talent!.ChoosedLvl, Hero.Talent.GetChoice(1)));
        Assert.True(Hero.Attr.GetAttrValue(AttrType.MoveSpeed) > speed || Hero.Unit.HpAttr.MaxValue > health);
        Assert.False(_offer.TalentItemRoot.Active);

        Hero.GetComponent<ComExpUpgrade>()!.AddExp(80 * FixedMath.One, null);
        Frames(30);
        Assert.True(_offer.TalentItemRoot.Active);
        Assert.Equal(TalentOptionRes.GetLocalizadName(GameStuff.HostPlayer!.RoleId, 2, 0), _offer.OptItems[0].TxtName.Text);

        Keyboard.Press(Key.Digit1);
        Frames(4);
        Keyboard.Release(Key.Digit1);
        Assert.Equal(0, Hero.Talent.GetChoice(2));
    }

    [Fact]
    public void A_level_reached_while_the_screen_closes_is_offered_later()
    {
        Click(_offer.OptItems[1]);
        Frames(30);
        Hero.GetComponent<ComExpUpgrade>()!.AddExp(80 * FixedMath.One, null);
        Frames(3);
        Assert.True(_offer.ObjPointFly.Active);
        UIBattle.IsVisable = false;
        Frames(3);
        UIBattle.IsVisable = true;
        Frames(60);
        Assert.True(_offer.TalentItemRoot.Active);
    }

    private static void Click(UITalentOptionItem item)
    {
        var corner = item.SceneNode.Point(new(item.SceneNode.Rectangle!.Rect.Min + new Vector2(20), 0));
        var pixel = Canvas.ScreenCamera.WorldToScreen(corner).AsVector2();
        Pointers.Press(pixel);
        Frames(2);
        Pointers.Release(pixel);
        Frames(12);
    }
}
