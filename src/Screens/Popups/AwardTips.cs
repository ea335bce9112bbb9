namespace Skirmish.Screens;

/// <summary>A tooltip with a title and an explanation.</summary>
/// <param name="OutlineColor">Color of the title's outline, if it has one.</param>
public readonly record struct ItemTips(string Title, string Content, Color TitleColor, Color OutlineColor)
{
    private static readonly Color DefaultTitle = new(0.3019608f, 0.4745098f, 0.8235294f);

    public ItemTips(string title, string content) : this(title, content, DefaultTitle, Color.Clear) { }
}

/// <summary>Tooltips for awards, based on the tables. Texts are empty if an award is not in the tables.</summary>
public static class AwardTips
{
    /// <summary>The player's level. It determines the content of chests, unless the award specifies another level.</summary>
    public static Func<uint> OwnLevel { get; set; } = static () => 1;

    /// <summary>Returns null if the award needs no explanation.</summary>
    public static ItemTips? Of(Msg.Award award)
    {
        var id = (uint)award.Para.FirstOrDefault();
        return award.Type switch
        {
            Msg.ITEMTYPE.Money => Of("Tips_Gold"),
            Msg.ITEMTYPE.Diamond => Of("Tips_Diamond"),
            Msg.ITEMTYPE.SkinPiece => Of("Tips_Skinchip"),
            Msg.ITEMTYPE.Ticket => Of("Tips_Ticket"),
            Msg.ITEMTYPE.SoulStone => Of("Tips_Wraithstone"),
            Msg.ITEMTYPE.LotteryTicket => Of("Tips_LotteryTicket"),
            Msg.ITEMTYPE.SoulCrystal => Of("Tips_Atma"),
            Msg.ITEMTYPE.Medal => Of("Tips_BP_Medal"),
            Msg.ITEMTYPE.BattlestageHelicopter => Of("Tips_BP_Quick"),
            Msg.ITEMTYPE.RandRoleTicket => Of("Tips_RoleRandom"),
            Msg.ITEMTYPE.HeadPic => new(Texts.Get("Tips_Portrait"), Describe(Tables.GetPlayerHeadPicData(id))),
            Msg.ITEMTYPE.HeadPicFrame => new(Texts.Get("Tips_PictureFrame"), Describe(Tables.GetPlayerPicFrameData(id))),
            Msg.ITEMTYPE.Crystal => Of(Tables.GetRune(id)),
            _ => FindRow(award.Type, id, award.Para) is var (name, desc) ? new(name ?? "", desc ?? "") : null,
        };
    }

    /// <summary>Returns an empty string if the award has no name.</summary>
    public static string NameOf(Msg.Award award) => award.Type == Msg.ITEMTYPE.Crystal
        ? Tables.GetRune((uint)award.Para.FirstOrDefault())?.Name ?? ""
        : Of(award)?.Title ?? "";

    /// <summary>Describes a portrait or a frame: whether it is animated, and how long it is valid.</summary>
    public static string DescribePicture(Msg.Award award)
    {
        var id = (uint)award.Para.FirstOrDefault();
        var (kind, validity) = award.Type == Msg.ITEMTYPE.HeadPic
            ? (IconSpriteType.PlayerPortrait, Tables.GetPlayerHeadPicData(id)?.ExpiredTime ?? 0)
            : (IconSpriteType.PlayerPortraitBorder, Tables.GetPlayerPicFrameData(id)?.ExpiredTime ?? 0);
        var name = Texts.Get($"ItemName_{(int)award.Type}" + (IsAnimated(kind, id) ? "_1" : ""));
        return validity == 0 ? name : $"{name} ({Util.TimeToString(validity, maxPart: 1, bSimple: false)})";
    }

    private static ItemTips Of(string key) => new(Texts.Get(key), Texts.Get(key + "_Des"));

    private static ItemTips Of(Msg.CrystalData? rune)
    {
        if (rune == null)
            return new("", "");
        var quality = (int)rune.Quality;
        return new(
            $"{rune.Name} ({Texts.Get($"Rune_Qua_{quality}")})", rune.Desc,
            GlobalConfig.Instance.GetRuneNameColor(quality), GlobalConfig.Instance.GetRuneNameOutlineColor(quality));
    }

    private static string Describe(Msg.HeadPicData? portrait) => portrait?.Type switch
    {
        null => "",
        Msg.HEADPICGETTYPE.AlphaTest => Texts.Get("Tips_Portrait_Des"),
        Msg.HEADPICGETTYPE.Dynamic => Texts.Get("Tips_Portrait_AchiDes"),
        Msg.HEADPICGETTYPE.Shop => Texts.Get("Tips_Portrait_GoBuy"),
        _ when IsAnimated(IconSpriteType.PlayerPortrait, portrait.Id) => Texts.Get("Tips_Portrait_Dynamic"),
        _ => Texts.Get("Tips_Portrait_GeneralDes"),
    };

    private static string Describe(Msg.HeadPicFrameData? frame) => frame?.Type switch
    {
        null => "",
        Msg.HEADPICGETTYPE.Dynamic => Texts.Get("Tips_PictureFrame_AchiDes"),
        _ when IsAnimated(IconSpriteType.PlayerPortraitBorder, frame.Id) => Texts.Get("Tips_PictureFrame_GoBuy"),
        _ => Texts.Get("Tips_PictureFrame_GeneralDes"),
    };

    private static bool IsAnimated(IconSpriteType type, uint id) => IconSpriteManager.Has(type, $"{id}_1");

    /// <summary>Name and description from the table for this type. Null for types without a table.</summary>
    private static (string? Name, string? Desc)? FindRow(Msg.ITEMTYPE type, uint id, IReadOnlyList<int> para)
    {
        switch (type)
        {
            case Msg.ITEMTYPE.Role:
                var role = Tables.GetRoleInfo(id);
                return (role?.Name, role?.Desc);
            case Msg.ITEMTYPE.Skin:
                var skin = Tables.Skins.Dict.GetValueOrDefault(id);
                return (skin?.Name, skin?.Desc);
            case Msg.ITEMTYPE.Box:
                var box = Tables.GetBoxDataById(id, Tables.GetBoxLevel(para, OwnLevel()));
                return (box?.Name, box?.Desc);
            case Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard:
                var card = Tables.ExperienceCards.Datas.FirstOrDefault(row => row.Id == id && row.Type == type);
                return (card?.Name, card?.Desc);
            case Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin or Msg.ITEMTYPE.Expression:
                var expression = Tables.Expressions.Datas.FirstOrDefault(row => row.Id == id && row.Type == type);
                return (expression?.Name, expression?.Desc);
            case Msg.ITEMTYPE.InternalProp:
                var prop = Tables.GetPropData(id);
                return (prop?.Name, prop?.Desc);
            case Msg.ITEMTYPE.ActivityProp:
                var activityProp = Tables.GetActivityProp(id);
                return (activityProp?.Name, activityProp?.Desc);
            case Msg.ITEMTYPE.DiscountTicket:
                var coupon = Tables.GetCoupon(id);
                return (coupon?.Name, coupon?.Desc);
            default:
                return null;
        }
    }
}
