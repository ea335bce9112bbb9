namespace Skirmish.Screens.Tests.Icons;

public sealed class IconTests : SceneTest
{
    [Fact]
    public void Types_of_icons_can_share_pictures()
    {
        Assert.Same(ResourceManager.Load<Sprite>("Icons/RolePortrait/11"), IconSpriteManager.Get(IconSpriteType.RolePortraitCircle, 11));
        Assert.Null(IconSpriteManager.Get(IconSpriteType.RolePortraitCircle, "nobody"));
    }

    [Fact]
    public void Outfits_have_the_color_of_their_quality()
    {
        var config = new GlobalConfig
        {
            SkinQualityColors = [Color.White, Color.Black], SkinQualityOutColors = [Color.Black, new(1, 0, 0)],
        };
        var label = new SceneNode("Name").Add<Label>();
        var outline = label.SceneNode.Add<Outline>();

        config.SetSkinNameColor(label, 1);

        Assert.Equal((Color.Black, new Color(1, 0, 0)), (label.Color, outline.Color));
        config.SetSkinNameColor(null, 1);
    }

    [Fact]
    public void Only_names_of_players_with_a_monthly_card_have_a_shadow()
    {
        var name = new SceneNode("Name").Add<Label>();

        UIUtil.RefreshVipInfo(0, isMonthCardUser: true, 0, null, name);
        Assert.True(name.SceneNode.Get<Shadow>()!.Enabled);
        Assert.Equal(GlobalConfig.Instance.VipOutlineColor, name.SceneNode.Get<Shadow>()!.Color);

        UIUtil.RefreshVipInfo(0, isMonthCardUser: false, 0, null, name);
        Assert.False(name.SceneNode.Get<Shadow>()!.Enabled);
    }
}
