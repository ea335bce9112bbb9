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
        var mergeable = new List<Msg.Award>();
        var isReplacement = false;
        foreach (var award in awds)
        {
            if (isReplacement && award is { BoxId: 0, Type: Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond })
            {
                merged.Add(award);
                continue;
            }

            var isMerged = mergeable.Exists(target => TryMerge(target, award));
            if (!isMerged)
            {
                merged.Add(award);
                mergeable.Add(award);
            }
            isReplacement = award.BoxId == 0 && AreCoinsReplacement(award, isMerged, isReplacement);
        }
        return merged;
    }

    /// <summary>
    /// Combines all lottery tickets, and the portraits with the same id, of which the latest end time counts. They follow the other awards.
    /// </summary>
    public static List<Msg.Award> MergeTickets(IEnumerable<Msg.Award> awards)
    {
        var (others, merged) = (new List<Msg.Award>(), new List<Msg.Award>());
        foreach (var award in awards)
        {
            var isTicket = award.Type == Msg.ITEMTYPE.LotteryTicket;
            if (award.Para.Count == 0 || IsOwned(award) || (!isTicket && award.Type != Msg.ITEMTYPE.HeadPic))
                others.Add(award);
            else if (merged.Find(same => same.Type == award.Type && (isTicket || same.Para[0] == award.Para[0])) is not { } target)
                merged.Add(award.Clone());
            else if (isTicket)
                target.Para[0] += award.Para[0];
            else if (target.Para.Count > 1 && award.Para.Count > 1)
                target.Para[1] = Math.Max(target.Para[1], award.Para[1]);
        }
        return [.. others, .. merged.OrderBy(award => award.Type == Msg.ITEMTYPE.LotteryTicket)];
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

    private static bool TryMerge(Msg.Award target, Msg.Award award)
    {
        if (target.Type != award.Type || target.BoxId != award.BoxId || target.Para.Count == 0 || award.Para.Count == 0)
            return false;

        var isUnboxed = award.BoxId == 0;
        switch (award.Type)
        {
            case Msg.ITEMTYPE.Money:
            case Msg.ITEMTYPE.Diamond or Msg.ITEMTYPE.SkinPiece or Msg.ITEMTYPE.Ticket
                or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal when isUnboxed:
                target.Para[0] += award.Para[0];
                return true;

            case Msg.ITEMTYPE.Crystal when target.Para[0] == award.Para[0] && target.Para.Count > 1 && award.Para.Count > 1:
                target.Para[1] += award.Para[1];
                return true;

            // The second number of a portrait is its end time.
            case Msg.ITEMTYPE.HeadPic when isUnboxed && target.Para[0] == award.Para[0]:
                if (target.Para.Count == 2 && award.Para.Count == 2)
                    target.Para[1] = award.Para[1];
                return true;

            default:
                return false;
        }
    }

    /// <summary>True if coins that follow this award replace an item which the player already owned.</summary>
    private static bool AreCoinsReplacement(Msg.Award award, bool isMerged, bool previous) => award.Type switch
    {
        Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin
            or Msg.ITEMTYPE.Expression => IsOwned(award),
        Msg.ITEMTYPE.Money or Msg.ITEMTYPE.Diamond or Msg.ITEMTYPE.Crystal or Msg.ITEMTYPE.Box or Msg.ITEMTYPE.SkinPiece
            or Msg.ITEMTYPE.Ticket or Msg.ITEMTYPE.SoulStone or Msg.ITEMTYPE.SoulCrystal => false,
        Msg.ITEMTYPE.HeadPic => previous && isMerged,
        _ => previous,
    };
}
