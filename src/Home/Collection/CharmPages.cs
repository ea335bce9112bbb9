namespace Skirmish.Home;

/// <summary>Pages on which players arrange their charms, and the page that each fighter uses.</summary>
public static class CharmPages
{
    private const uint LongestName = 16;

    /// <summary>A charm of 0 empties the slot. A charm that is already on the page is moved.</summary>
    [Answer(Msg.CSMsgID.ReqDressCrystal)]
    public static Msg.CSRspDressCrystal Dress(Player player, Msg.CSReqDressCrystal ask)
    {
        var places = Find(player, ask.Page).Crystals;
        if (ask.SlotIndex == 0 || ask.SlotIndex > player.Login.CrystalPages.CrystalSlotsCount)
            throw new Refusal(Msg.RESULT.Fail);
        if (ask.Id != 0)
        {
            Charms.Find(player, ask.Id);
            foreach (var place in places.Where(place => place.Value == ask.Id).Select(place => place.Key).ToList())
                places.Remove(place);
            places[ask.SlotIndex] = ask.Id;
        }
        else
        {
            places.Remove(ask.SlotIndex);
        }
        return new() { Page = ask.Page, SlotIndex = ask.SlotIndex, Id = ask.Id };
    }

    [Answer(Msg.CSMsgID.ReqModifyCrystalPageName)]
    public static Msg.CSRspModifyCrystalPageName Rename(Player player, Msg.CSReqModifyCrystalPageName ask)
    {
        var page = Find(player, ask.Page);
        page.Name = Words.Check(ask.Name, LongestName);
        return new() { Page = ask.Page, Name = page.Name };
    }

    [Answer(Msg.CSMsgID.ReqBuyCrystalPage)]
    public static Msg.CSRspBuyCrystalPage Buy(Player player, Msg.CSReqBuyCrystalPage ask)
    {
        var pages = player.Login.CrystalPages.Pages;
        Find(player, 1);
        var next = (uint)pages.Count + 1;
        if (next > Tables.CommonCfgInfo.CrystalPageMaxCount)
            throw new Refusal(Msg.RESULT.Fail);

        var price = Mall.PriceIn(Tables.GetRunePagePrice(next), ask.Type);
        player.Pay(price);
        pages[next] = new();
        return new() { Page = next, Consumes = { price } };
    }

    /// <summary>Opens the next slot on all pages, before the player reaches the level for it.</summary>
    [Answer(Msg.CSMsgID.ReqBuyCrystalSlot)]
    public static Msg.CSRspBuyCrystalSlot OpenPlace(Player player, Msg.CSReqBuyCrystalSlot ask)
    {
        var pages = player.Login.CrystalPages;
        var price = Mall.PriceIn(Tables.GetRuneSlot(pages.CrystalSlotsCount + 1)?.Consumes, ask.Type);
        player.Pay(price);
        pages.CrystalSlotsCount++;
        return new() { Type = ask.Type, Consumes = { price } };
    }

    [Answer(Msg.CSMsgID.ReqDressCrystalPage)]
    public static Msg.CSRspDressCrystalPage GiveToRole(Player player, Msg.CSReqDressCrystalPage ask)
    {
        Find(player, ask.Page);
        var role = player.Login.Role.Roles.FirstOrDefault(role => role.Id == ask.RoleId) ?? throw new Refusal(Msg.RESULT.Fail);
        role.CrystalPage = ask.Page;
        return new() { Page = ask.Page, RoleId = ask.RoleId };
    }

    // Every player has the first page, even if it was never stored.
    private static Msg.CSDTCrystalPage Find(Player player, uint num)
    {
        var pages = player.Login.CrystalPages.Pages;
        if (num == 1 && !pages.ContainsKey(1))
            pages[1] = new();
        return pages.TryGetValue(num, out var page) ? page : throw new Refusal(Msg.RESULT.Fail);
    }
}
