namespace Skirmish.Client;

/// <summary>Still pictures of fighters and outfits.</summary>
public static class RolePictures
{
    /// <summary>The fighter in the outfit that the player has chosen for it, or the fighter's portrait if there is none.</summary>
    public static Sprite? FigureOf(uint role) =>
        SkinDataMgr.Instance.GetUseSkinByRoleId(role) is { } skin
            ? FigureOf(skin)
            : IconSpriteManager.Get(IconSpriteType.RolePortrait, role);

    /// <summary>The full-body picture of an outfit. Falls back to its portrait if there is none.</summary>
    public static Sprite? FigureOf(SkinData skin)
    {
        var figure = $"Icons/RoleFigure/{(skin.IsDefaultSkin ? skin.RoleId : skin.SkinId)}";
        return Package.Find($"art/{figure}") != null ? ResourceManager.Load<Sprite>(figure) : PortraitOf(skin);
    }

    /// <summary>The type of a fighter, or the rarity of an outfit, as text.</summary>
    public static string KindOf(Msg.ITEMTYPE type, uint id) => type == Msg.ITEMTYPE.Skin
        ? Texts.Get($"Role_Skin_Qua_{Tables.Skins.GetData(id)?.Quality}")
        : Texts.Get($"RoleType_{(int)(Tables.GetRoleInfo(id)?.Type ?? 0)}");

    public static Sprite? PortraitOf(SkinData skin) => skin.BaseData is { HeadPicId: not 0 and var portrait }
        ? IconSpriteManager.Get(IconSpriteType.PlayerPortrait, portrait)
        : IconSpriteManager.Get(IconSpriteType.RolePortrait, skin.RoleId);
}
