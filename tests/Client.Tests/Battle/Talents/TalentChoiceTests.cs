namespace Skirmish.Client.Tests.Talents;

public sealed class TalentChoiceTests : SceneTest
{
    private const uint LaneMap = 1016;
    private const int FramesUntilStart = 4 * 30;

    private readonly UITalentCtrlItem _talents;

    public TalentChoiceTests()
    {
        Display.Size = new(960, 540);
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, LaneMap);
        while (!battle.Running)
            Frames(1);
        Frames(FramesUntilStart);
        _talents = UIBattle.Instance.GetPlayerCtrlItem<UITalentCtrlItem>()!;
    }

    private static Entity Fighter => GameStuff.HostPlayer!.RoleEntity!;

    [Fact]
    public void Each_level_offers_new_talents()
    {
        Assert.True(_talents.TalentItemRoot.Active);
        var health = Fighter.Unit!.HpAttr.MaxValue;
        var speed = Fighter.Attr.GetAttrValue(AttrType.MoveSpeed);
        Click(_talents.OptItems[1]);
        Assert.Equal((1, 1), (Fighter.Talent!.ChoosedLvl, Fighter.Talent.GetChoice(1)));
        Assert.True(Fighter.Attr.GetAttrValue(AttrType.MoveSpeed) > speed || Fighter.Unit.HpAttr.MaxValue > health);
        Assert.False(_talents.TalentItemRoot.Active);

        Fighter.GetComponent<ComExpUpgrade>()!.AddExp(80 * FixedMath.One, null);
        Frames(30);
        Assert.True(_talents.TalentItemRoot.Active);
        Assert.Equal(TalentOptionRes.GetLocalizadName(GameStuff.HostPlayer!.RoleId, 2, 0), _talents.OptItems[0].TxtName.Text);

        Keyboard.Press(Key.Digit1);
        Frames(4);
        Keyboard.Release(Key.Digit1);
        Assert.Equal(0, Fighter.Talent.GetChoice(2));
    }

    [Fact]
    public void A_level_reached_while_the_screen_closes_is_offered_later()
    {
        Click(_talents.OptItems[1]);
        Frames(30);
        Fighter.GetComponent<ComExpUpgrade>()!.AddExp(80 * FixedMath.One, null);
        Frames(3);
        Assert.True(_talents.ObjPointFly.Active);
        UIBattle.IsVisable = false;
        Frames(3);
        UIBattle.IsVisable = true;
        Frames(60);
        Assert.True(_talents.TalentItemRoot.Active);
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
