namespace Skirmish.Client;

/// <summary>Icons and rarities of awards.</summary>
public static class AwardIcons
{
    public static Sprite? IconOf(Msg.Award award)
    {
        var id = (uint)Item.Of(award).Id;
        return award.Type switch
        {
            Msg.ITEMTYPE.Role => IconSpriteManager.Get(IconSpriteType.RolePortrait, id),
            Msg.ITEMTYPE.Skin => OfSkin(id),
            Msg.ITEMTYPE.Crystal => IconSpriteManager.Get(IconSpriteType.RuneIcon, id),
            Msg.ITEMTYPE.HeadPic => IconSpriteManager.Get(IconSpriteType.PlayerPortrait, id),
            Msg.ITEMTYPE.HeadPicFrame => IconSpriteManager.Get(IconSpriteType.PlayerPortraitBorder, id),
            Msg.ITEMTYPE.Expression => ResourceManager.Load<Sprite>($"AbRes/Expression/expression_{id}"),
            Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin =>
                IconSpriteManager.Get(IconSpriteType.TombstoneGorlin, $"{(int)award.Type}_{id}"),
            Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard => OfCard(id),
            Msg.ITEMTYPE.InternalProp => IconSpriteManager.Get(IconSpriteType.UseItem, id),
            Msg.ITEMTYPE.ActivityProp => OfToken(Tables.GetActivityProp(id)?.PicId ?? id),
            Msg.ITEMTYPE.DiscountTicket => IconSpriteManager.Get(
                IconSpriteType.DiscountTicket, (uint)(Tables.GetCoupon(id)?.Type ?? 0)),
            Msg.ITEMTYPE.Box => ChestOf(id, open: false, Tables.GetBoxLevel(award.Para, ownLevel: 0)),
            _ => IconSpriteManager.Get(IconSpriteType.Token, (uint)award.Type),
        };
    }

    /// <summary>Shows the icon of an award. Portraits and frames can be animated.</summary>
    public static void Show(Image image, Msg.Award award)
    {
        Show(image, IconOf(award));
        if (award.Type == Msg.ITEMTYPE.HeadPic)
            Util.SetPortraitContent(image, (uint)Item.Of(award).Id);
        else if (award.Type == Msg.ITEMTYPE.HeadPicFrame)
            Util.SetPictureFrameContent(image, (uint)Item.Of(award).Id, vipLvl: 0);
    }

    /// <summary>Shows an icon in an image that may have shown an animated one before.</summary>
    public static void Show(Image image, Sprite? icon)
    {
        EngineObject.DestroyNow(image.SceneNode.Get<AnimatedIcon>());
        image.Sprite = icon;
    }

    public static Rarity RarityOf(Msg.Award award) => award.Type switch
    {
        Msg.ITEMTYPE.Role => Rarity.Legendary,
        Msg.ITEMTYPE.Skin => Rarity.Of(Tables.Skins.GetData((uint)Item.Of(award).Id)?.Quality ?? 0),
        Msg.ITEMTYPE.Crystal => Rarity.Of(Tables.GetRune((uint)Item.Of(award).Id)?.Quality ?? default),
        Msg.ITEMTYPE.Money or Msg.ITEMTYPE.SoulCrystal or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.Ticket
            or Msg.ITEMTYPE.InternalProp or Msg.ITEMTYPE.Medal => Rarity.Everyday,
        _ => Rarity.Fine,
    };

    /// <param name="level">0 for the player's own level.</param>
    public static Sprite? ChestOf(uint id, bool open, uint level = 0) =>
        IconSpriteManager.Get(IconSpriteType.Chest, $"chest_{new ChestData(id, level).ResId}_{(open ? 1 : 0)}");

    private static Sprite? OfToken(uint id) => EventPictures.Get($"daoju_{id}", $"Icons/{IconSpriteType.PropIcon}/{id}");

    // The icon of an outfit is the portrait that comes with it.
    private static Sprite? OfSkin(uint id) => Tables.Skins.GetData(id) is { HeadPicId: not 0 and var portrait }
        ? IconSpriteManager.Get(IconSpriteType.PlayerPortrait, portrait)
        : IconSpriteManager.Get(IconSpriteType.RolePortrait, SkinIds.RoleOf(id));

    private static Sprite? OfCard(uint id) => Tables.GetExperienceCard(id) switch
    {
        null => null,
        { Type: Msg.ITEMTYPE.SkinExperienceCard } outfit => OfSkin(outfit.TargetId),
        var fighter => IconSpriteManager.Get(IconSpriteType.RolePortrait, fighter.TargetId),
    };
}
