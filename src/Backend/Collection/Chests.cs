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
            Msg.ITEMTYPE.Box => Open(id, login.Base.Lvl, Charms.FoundBy(login)),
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
        var promised = Tables.GetBoxDataById(chest, level)?.DescItems.ToDictionary(item => item.Type, item => (int)item.Count) ?? [];
        var (rare, epic) = (Count(Msg.BOXDESCTYPE.PurplecardCount), Count(Msg.BOXDESCTYPE.OrangecardCount));
        List<Msg.Award> found =
        [
            .. Between(Msg.ITEMTYPE.Money, Count(Msg.BOXDESCTYPE.MoneyLower), Count(Msg.BOXDESCTYPE.MoneyUpper)),
            .. Between(Msg.ITEMTYPE.Diamond, Count(Msg.BOXDESCTYPE.DiamondLower), Count(Msg.BOXDESCTYPE.DiamondUpper)),
            .. Pieces(Msg.CRYSTALQUALITY.Common, Count(Msg.BOXDESCTYPE.CardCount) - rare - epic),
            .. Pieces(Msg.CRYSTALQUALITY.Rare, rare),
            .. Pieces(Msg.CRYSTALQUALITY.Epic, epic),
        ];
        found.ForEach(award => award.BoxId = chest);
        return found;

        int Count(Msg.BOXDESCTYPE type) => promised.GetValueOrDefault(type);

        IEnumerable<Msg.Award> Pieces(Msg.CRYSTALQUALITY quality, int pieces) =>
            SplitPieces([.. charms.Where(rune => rune.Quality == quality)], pieces);
    }

    /// <summary>Draws a fighter that the player does not own, if there is one.</summary>
    private static Msg.Award DrawRole(Msg.CSRspLogin login, long now)
    {
        var roles = Tables.GetRolesForSale(DateTimeOffset.FromUnixTimeSeconds(now).DateTime)
            .ConvertAll(id => new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)id } });
        var others = roles.FindAll(role => !Purse.OwnsPermanently(login, role));
        return Random.Shared.GetItems([.. others.Count > 0 ? others : roles], 1)[0];
    }

    private static IEnumerable<Msg.Award> Between(Msg.ITEMTYPE type, int min, int max)
    {
        if (max > 0)
            yield return new() { Type = type, Para = { Random.Shared.Next(min, max + 1) } };
    }

    private static IEnumerable<Msg.Award> SplitPieces(Msg.CrystalData[] kinds, int pieces)
    {
        Random.Shared.Shuffle(kinds);
        for (var left = Math.Min(kinds.Length, MaxCharmKinds); left > 0 && pieces > 0; left--)
        {
            var part = left == 1 ? pieces : Random.Shared.Next(1, pieces + 1);
            pieces -= part;
            yield return new() { Type = Msg.ITEMTYPE.Crystal, Para = { (int)kinds[left - 1].Id, part } };
        }
    }

    // The table only has the duration.
    private static Msg.Award WithEndTime(Msg.Award award, int numbers, long? seconds, long now) => award.Para.Count > numbers
        ? award
        : new() { Type = award.Type, Para = { award.Para, seconds > 0 ? (int)(now + seconds) : 0 } };
}
