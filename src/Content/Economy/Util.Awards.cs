namespace Skirmish.Content;

public static partial class Util
{
    /// <summary>
    /// Combines awards for display: one entry for each currency, charm and portrait. The contents of chests stay separate, and so do
    /// coins that replace an item which the player already owned. This modifies the entries, so pass copies.
    /// </summary>
    public static List<Msg.Award> MergeAwards(IEnumerable<Msg.Award> awds)
    {
        var merged = new List<Msg.Award>();
        var growing = new List<Msg.Award>();
        var converted = false;
        foreach (var award in awds)
        {
            if (converted && award is { BoxId: 0, Type: Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond })
            {
                merged.Add(award);
                continue;
            }

            var absorbed = growing.Exists(other => Absorb(other, award));
            if (!absorbed)
            {
                merged.Add(award);
                growing.Add(award);
            }
            converted = award.BoxId == 0 && IsConverted(award, absorbed, converted);
        }
        return merged;
    }

    /// <summary>Groups consecutive awards that come from the same chest, or from none.</summary>
    public static List<(bool IsBox, List<Msg.Award> Awards)> MergeChestAwards(IEnumerable<Msg.Award> awds)
    {
        var groups = new List<(bool IsBox, List<Msg.Award> Awards)>();
        foreach (var award in awds)
        {
            if (groups.Count == 0 || groups[^1].Awards[0].BoxId != award.BoxId)
                groups.Add((award.BoxId != 0, []));
            groups[^1].Awards.Add(award);
        }
        return groups;
    }

    /// <summary>True if the award is only listed because the player already owned the item. The coins that follow replace it.</summary>
    public static bool IsOwned(Msg.Award award) => award.Type switch
    {
        Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin
            or Msg.ITEMTYPE.Expression => award.Para.Count == 2,
        Msg.ITEMTYPE.HeadPic or Msg.ITEMTYPE.HeadPicFrame => award.Para.Count == 2 && award.Para[0] == award.Para[1],
        _ => false,
    };

    internal static Msg.Award AsOwned(Msg.Award award) =>
        new() { Type = award.Type, Para = { award.Para[0], award.Para[0] }, BoxId = award.BoxId };

    private static bool Absorb(Msg.Award into, Msg.Award award)
    {
        if (into.Type != award.Type || into.BoxId != award.BoxId || into.Para.Count == 0 || award.Para.Count == 0)
            return false;

        var isUnboxed = award.BoxId == 0;
        switch (award.Type)
        {
            case Msg.ITEMTYPE.Money:
            case Msg.ITEMTYPE.Diamond or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.Ticket
                or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal when isUnboxed:
                into.Para[0] += award.Para[0];
                return true;

            case Msg.ITEMTYPE.Crystal when into.Para[0] == award.Para[0] && into.Para.Count > 1 && award.Para.Count > 1:
                into.Para[1] += award.Para[1];
                return true;

            // The second number of a portrait is its end time.
            case Msg.ITEMTYPE.HeadPic when isUnboxed && into.Para[0] == award.Para[0]:
                if (into.Para.Count == 2 && award.Para.Count == 2)
                    into.Para[1] = award.Para[1];
                return true;

            default:
                return false;
        }
    }

    /// <summary>True if coins that follow this award replace an item which the player already owned.</summary>
    private static bool IsConverted(Msg.Award award, bool absorbed, bool before) => award.Type switch
    {
        Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin
            or Msg.ITEMTYPE.Expression => IsOwned(award),
        Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond or Msg.ITEMTYPE.Crystal or Msg.ITEMTYPE.Box or Msg.ITEMTYPE.SkinPiece
            or Msg.ITEMTYPE.Ticket or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal => false,
        Msg.ITEMTYPE.HeadPic => before && absorbed,
        _ => before,
    };
}
