namespace Skirmish.Client;

/// <summary>The logo of a clan. In templates: <c>&lt;ClanSign Name="Sign" At="…"/&gt;</c>.</summary>
public sealed class ClanSign : Component
{
    public Image ImgLogoBg;

    /// <summary>The border of the logo.</summary>
    public Image ImgLogoBg2;
    public Image ImgLogoFg;

    /// <param name="clan">Null if the player has no clan or its data have not arrived. The logo is then hidden.</param>
    public void Show(CorpsInfo? clan)
    {
        SceneNode.SetActive(clan != null);
        if (clan != null)
            Show(clan.LogoId);
    }

    public void Show(uint logoId)
    {
        var (logo, config) = (CorpsLogo.Of(logoId).Valid, GlobalConfig.Instance);
        ImgLogoBg.Sprite = IconSpriteManager.Get(IconSpriteType.CorpsLogoBg, logo.Bg);
        ImgLogoBg.Color = config.GetCorpsLogoBgColor(logo.BgColor);
        ImgLogoBg2.Sprite = IconSpriteManager.Get(IconSpriteType.CorpsLogoBg2, logo.Bg);
        ImgLogoFg.Sprite = IconSpriteManager.Get(IconSpriteType.CorpsLogoFg, logo.Fg);
        ImgLogoFg.Color = config.GetCorpsLogoFgColor(logo.FgColor);
    }
}
