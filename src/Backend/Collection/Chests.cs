namespace Skirmish.Backend;

/// <summary>Turns awards from the tables into what a player gets: chests are opened, and limited items get an end time.</summary>
public static class Chests
{
    // The maximum number of different charms of one quality in a chest.
    private const int MaxCharmKinds = 3;

    public static Msg.Award Award(uint id) => new() { Type = Msg.ITEMTYPE.Box, Para = { (int)id } };

    public static IEnumerable<Msg.Award> Unpack(Msg.Award award, Msg.CSRspLogin login, long now)
    {
        var id = (uint)award.Para.FirstOrDefault();
        return award.Type switch
        {
            Msg.ITEMTYPE.Box => Open(id, Tables.GetBoxLevel(award.Para, login.Base.Lvl), Charms.AvailableTo(login)),
            Msg.ITEMTYPE.HeadPic => [WithEndTime(award, 1, Tables.GetPlayerHeadPicData(id)?.ExpiredTime, now)],
            Msg.ITEMTYPE.HeadPicFrame => [WithEndTime(award, 1, Tables.GetPlayerPicFrameData(id)?.ExpiredTime, now)],
            Msg.ITEMTYPE.DiscountTicket =>
                [WithEndTime(award, 2, Tables.Coupons.Datas.FirstOrDefault(row => row.Id == id)?.Validity * Calendar.SecondsPerDay, now)],
            Msg.ITEMTYPE.RandRoleTicket => [award, DrawRole(login, now)],
            _ => [award],
        };
    }

    /// <summary>Draws the contents of a chest for a player of this level, as described in the table.</summary>
    /// <param name="charms">The charms that it can contain.</param>
    public static List<Msg.Award> Open(uint chest, uint level, IReadOnlyList<Msg.CrystalData> charms)
    {
        var counts = Tables.GetBoxDataById(chest, level)?.DescItems.ToDictionary(item => item.Type, item => (int)item.Count) ?? [];
        var (rare, epic) = (Count(Msg.BOXDESCTYPE.PurplecardCount), Count(Msg.BOXDESCTYPE.OrangecardCount));
        List<Msg.Award> contents =
        [
            .. DrawCount(Msg.ITEMTYPE.Money, Count(Msg.BOXDESCTYPE.MoneyLower), Count(Msg.BOXDESCTYPE.MoneyUpper)),
            .. DrawCount(Msg.ITEMTYPE.Diamond, Count(Msg.BOXDESCTYPE.DiamondLower), Count(Msg.BOXDESCTYPE.DiamondUpper)),
            .. Pieces(Msg.CRYSTALQUALITY.Common, Count(Msg.BOXDESCTYPE.CardCount) - rare - epic),
            .. Pieces(Msg.CRYSTALQUALITY.Rare, rare),
            .. Pieces(Msg.CRYSTALQUALITY.Epic, epic),
        ];
        contents.ForEach(award => award.BoxId = chest);
        return contents;

        int Count(Msg.BOXDESCTYPE type) => counts.GetValueOrDefault(type);

        IEnumerable<Msg.Award> Pieces(Msg.CRYSTALQUALITY quality, int pieces) =>
            SplitPieces([.. charms.Where(rune => rune.Quality == quality)], pieces);
    }

    /// <summary>Draws a fighter that the player does not own, if there is one.</summary>
    private static Msg.Award DrawRole(Msg.CSRspLogin login, long now)
    {
        var roles = Tables.GetRolesForSale(DateTimeOffset.FromUnixTimeSeconds(now).DateTime)
            .ConvertAll(id => new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)id } });
        var notOwned = roles.FindAll(role => !Purse.OwnsPermanently(login, role));
        return Random.Shared.GetItems([.. notOwned.Count > 0 ? notOwned : roles], 1)[0];
    }

    private static IEnumerable<Msg.Award> DrawCount(Msg.ITEMTYPE type, int min, int max)
    {
        if (max > 0)
            yield return new() { Type = type, Para = { Random.Shared.Next(min, max + 1) } };
    }

    private static IEnumerable<Msg.Award> SplitPieces(Msg.CrystalData[] kinds, int pieces)
    {
        Random.Shared.Shuffle(kinds);
        for (var remainingKinds = Math.Min(kinds.Length, MaxCharmKinds); remainingKinds > 0 && pieces > 0; remainingKinds--)
        {
            var count = remainingKinds == 1 ? pieces : Random.Shared.Next(1, pieces + 1);
            pieces -= count;
            yield return new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)kinds[remainingKinds - 1].Id, count } };
        }
    }

    // Adds the end time after the given number of values, because the table only has the duration.
    private static Msg.Award WithEndTime(Msg.Award award, int valueCount, long? seconds, long now) => award.Para.Count > valueCount
        ? award
        : new() { Type = award.Type, Para = { award.Para, seconds > 0 ? (int)(now + seconds) : 0 } };
}
