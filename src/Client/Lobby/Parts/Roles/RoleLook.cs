namespace Skirmish.Client;

/// <summary>How fighters and their outfits look on cards, where nobody moves.</summary>
public static class RoleLook
{
    /// <summary>The player's fighter in what he wears; one that he does not have is in his plain outfit.</summary>
    public static Sprite? FigureOf(uint role) =>
        SkinDataMgr.Instance.GetUseSkinByRoleId(role) is { } worn ? FigureOf(worn) : IconSpriteManager.Get(IconSpriteType.RolePortrait, role);

    /// <summary>From head to foot, or his portrait if nobody has drawn that yet.</summary>
    public static Sprite? FigureOf(SkinData skin)
    {
        var figure = $"Icons/RoleFigure/{(skin.IsDefaultSkin ? skin.RoleId : skin.SkinId)}";
        return Package.Find($"art/{figure}") != null ? ResourceManager.Load<Sprite>(figure) : PortraitOf(skin);
    }

    /// <summary>What a fighter is good at, or how rare an outfit is.</summary>
    public static string KindOf(Msg.ITEMTYPE type, uint id) => type == Msg.ITEMTYPE.Skin
        ? Texts.Get($"Role_Skin_Qua_{Tables.Skins.GetData(id)?.Quality}")
        : Texts.Get($"RoleType_{(int)(Tables.GetRoleInfo(id)?.Type ?? 0)}");

    public static Sprite? PortraitOf(SkinData skin) => skin.BaseData is { HeadPicId: not 0 and var portrait }
        ? IconSpriteManager.Get(IconSpriteType.PlayerPortrait, portrait)
        : IconSpriteManager.Get(IconSpriteType.RolePortrait, skin.RoleId);
}
