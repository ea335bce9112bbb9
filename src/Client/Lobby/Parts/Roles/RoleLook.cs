namespace Skirmish.Client;

/// <summary>How fighters look on cards, where nobody moves.</summary>
public static class RoleLook
{
    /// <summary>From head to foot, or his portrait if nobody has drawn that yet.</summary>
    public static Sprite? FigureOf(uint role) =>
        ResourceManager.Load<Sprite>(
            Package.Find($"art/Icons/RoleFigure/{role}") != null ? $"Icons/RoleFigure/{role}" : $"Icons/RolePortrait/{role}");

    public static Sprite? PortraitOf(SkinData skin) => skin.BaseData is { HeadPicId: not 0 and var portrait }
        ? IconSpriteManager.Get(IconSpriteType.PlayerPortrait, portrait)
        : IconSpriteManager.Get(IconSpriteType.RolePortrait, skin.RoleId);
}
