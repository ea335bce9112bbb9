using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>Which table or record class the ids in table rows belong to.</summary>
public static class TableIds
{
    private static readonly Dictionary<string, string> OwnerByField = new()
    {
        ["CommonInfo.MoneyBoxId"] = "boxinfo",
        ["CommonInfo.CrystalBoxId"] = "boxinfo",
        ["CommonInfo.LimitSkinIds"] = "skin",
        ["TaskBox.BoxId"] = "boxinfo",
        ["CorpsBoxData.BoxId"] = "boxinfo",
        ["WeekValuablePackageData.BoxId"] = "boxinfo",
        ["WeekValuablePackageData.DiamondBuyMoneyId"] = "diamondbuymoneyinfo",
        ["SkinData.HeadPicId"] = "headpicdatainfo",
    };

    public static string? OwnerOf(FieldDescriptor field) =>
        OwnerByField.GetValueOrDefault($"{field.ContainingType.Name}.{field.Name}");

    /// <summary>The records without which a row is worth nothing: a role is played with one of its own, and on lanes with another.</summary>
    public static string[] RecordsOf(IMessage message) =>
        message is Msg.Role { Id: > 0 } role ? [$"{role.Id}", $"{role.Id + new MobaModeConfig().RoleVariant}"] : [];

    /// <summary>What players read of a role: of himself, of his habit and skills, and of what he learns on lanes.</summary>
    public static IEnumerable<string> TextsOf(IMessage message)
    {
        if (message is not Msg.Role { Id: > 0 and var id })
            return [];

        var own = from text in (string[])["Name", "Tips", "Say_1", "Say_2"] select $"Entity_{id}_{text}";
        var skills = from skill in Enumerable.Range(1, 4) from text in (string[])["Name", "Desc", "Desc2"] select $"Skill_{id}0{skill}_{text}";
        var talents = from level in Enumerable.Range(1, 4) from option in (int[])[0, 1] from text in (string[])["Name", "Desc"]
            select $"Talent_{id}_{level}_{option}_{text}";
        return [.. own, .. skills, .. talents];
    }

    /// <summary>The item that an award gives or a price takes; null when it is a mere amount or the message neither.</summary>
    public static (string Owner, string Id)? ItemOf(IMessage message)
    {
        var (type, para) = message switch
        {
            Msg.Award award => (award.Type, award.Para),
            Msg.Consume consume => (consume.Type, consume.Para),
            _ => default,
        };
        if (para is not [var id, ..])
            return null;

        var owner = type switch
        {
            Msg.ITEMTYPE.Role => "role",
            Msg.ITEMTYPE.Skin when id % 100 == 0 => "role",
            Msg.ITEMTYPE.Skin => "skin",
            Msg.ITEMTYPE.Crystal => "crystalinfo",
            Msg.ITEMTYPE.Box => "boxinfo",
            Msg.ITEMTYPE.HeadPic => "headpicdatainfo",
            Msg.ITEMTYPE.HeadPicFrame => "headpicframeinfo",
            Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard => "experiencecardinfo",
            Msg.ITEMTYPE.Expression or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin => "commonexpressioninfo",
            Msg.ITEMTYPE.InternalProp => "propinfo",
            Msg.ITEMTYPE.ActivityProp => "activitypropinfo",
            Msg.ITEMTYPE.DiscountTicket => "couponinfo",
            _ => null,
        };
        if (owner is null)
            return null;

        // A role's default look has no row of its own.
        return (owner, (type == Msg.ITEMTYPE.Skin && owner == "role" ? id / 100 : id).ToString());
    }
}
