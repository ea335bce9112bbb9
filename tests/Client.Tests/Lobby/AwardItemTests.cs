namespace Skirmish.Client.Tests;

public class AwardItemTests : SceneTest
{
    private readonly UIAwardItem _item;

    public AwardItemTests()
    {
        Localization.CreateInstance();
        LobbyHost.Start();
        _item = new SceneNode("Item").Add<UIAwardItem>();
        _item.Icon = AddChild<Image>();
        (_item.TxtName, _item.CntTxt) = (AddChild<Label>(), AddChild<Label>());
    }

    /// <summary>The displayed name and number: as a small icon, a small icon with names, and a large icon with all details.</summary>
    public static TheoryData<Msg.ITEMTYPE, int[], string, string, string> Awards => new()
    {
        { Msg.ITEMTYPE.Money, [500], "|500", "|×500", "Buttons|×500" },
        { Msg.ITEMTYPE.Crystal, [2, 3], "|3", "Darning Needle|×3", "Darning Needle|×3" },
        { Msg.ITEMTYPE.Role, [12], "|1", "|×1", "Brawler|" },
        { Msg.ITEMTYPE.Skin, [1101], "|1", "|×1", "Postman|" },
        { Msg.ITEMTYPE.Box, [1, 10], "|1", "|×1", "Biscuit Tin|" },
        { Msg.ITEMTYPE.BattlestageHelicopter, [], "|1", "|×1", "Paper plane|×1" },
        { Msg.ITEMTYPE.GravestoneSkin, [2], "|1", "Feather Pillow|×1", "Feather Pillow|" },
        { Msg.ITEMTYPE.HeadPic, [3], "Portrait|1", "Portrait|×1", "Portrait|×1" },
        { Msg.ITEMTYPE.DiscountTicket, [2, 4], "|4", "|×4", "Letter of Introduction|×4" },
    };

    [Theory, MemberData(nameof(Awards))]
    public void An_icon_shows_as_much_as_its_size_allows(Msg.ITEMTYPE type, int[] para, string small, string named, string large)
    {
        Assert.Equal(small, Show(type, para));
        _item.TagShowName = true;
        Assert.Equal(named, Show(type, para));
        (_item.BigMode, _item.ShowLongName) = (true, true);
        Assert.Equal(large, Show(type, para));
        Assert.NotNull(_item.Icon.Sprite);
    }

    [Fact]
    public void Only_coupons_show_a_discount()
    {
        _item.TxtDis = AddChild<Label>();
        Show(Msg.ITEMTYPE.DiscountTicket, [2, 1]);
        Assert.Equal(Localization.GetDiscountText((float)Tables.GetCoupon(2)!.Discount, br: false, 0), _item.TxtDis.Text);
        Show(Msg.ITEMTYPE.Money, [500]);
        Assert.Equal("", _item.TxtDis.Text);
    }

    [Fact]
    public void Invalid_awards_are_rejected() => Assert.False(_item.InitAward(new() { Type = Msg.ITEMTYPE.RoleExperience }));

    public override void Dispose()
    {
        LobbyHost.Stop();
        base.Dispose();
    }

    private string Show(Msg.ITEMTYPE type, int[] para)
    {
        Assert.True(_item.InitAward(new() { Type = type, Para = { para } }));
        return $"{_item.TxtName!.Text}|{_item.CntTxt!.Text}";
    }

    private T AddChild<T>() where T : Component, new() => new SceneNode("Part", _item.SceneNode).Add<T>();
}
