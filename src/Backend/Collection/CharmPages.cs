/*
 * Manages the numbered charm pages of a player. A page maps slot numbers to charm ids, and the
 * number of open slots is shared by all pages. The handlers reach pages through Find, which
 * rejects numbers the player does not own and creates page 1 when it is first needed. Buy and
 * BuySlot add pages and slots for a price, and AssignToRole stores a page's number on a fighter.
 */
namespace Skirmish.Backend;

/// <summary>Pages on which players arrange their charms, and the page that each fighter uses.</summary>
public static class CharmPages
{
    private const uint MaxNameLength = 16;

    /// <summary>A charm of 0 empties the slot. A charm that is already on the page is moved.</summary>
    [RequestHandler(Msg.CSMsgID.ReqDressCrystal)]
    public static Msg.CSRspDressCrystal Dress(Player player, Msg.CSReqDressCrystal request)
    {
        var slots = Find(player, request.Page).Crystals;
        // Slots are numbered from 1 up to the number of open slots. The check also applies to
        // requests that empty a slot.
        if (request.SlotIndex == 0 || request.SlotIndex > player.Login.CrystalPages.CrystalSlotsCount)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (request.Id != 0)
        {
            Charms.Find(player, request.Id);
            // Clears the charm's old slot first, so that it is never on the page twice. With charm
            // 7 in slot 1 and charm 9 in slot 2, putting 7 into slot 3 leaves 9 in slot 2 and 7 in
            // slot 3. ToList allows the removal during the loop.
            foreach (var slot in slots.Where(slot => slot.Value == request.Id).Select(slot => slot.Key).ToList())
                slots.Remove(slot);
            slots[request.SlotIndex] = request.Id;
        }
        else
        {
            slots.Remove(request.SlotIndex);
        }
        return new() { Page = request.Page, SlotIndex = request.SlotIndex, Id = request.Id };
    }

    [RequestHandler(Msg.CSMsgID.ReqModifyCrystalPageName)]
    public static Msg.CSRspModifyCrystalPageName Rename(Player player, Msg.CSReqModifyCrystalPageName request)
    {
        var page = Find(player, request.Page);
        page.Name = TextRules.Check(request.Name, MaxNameLength);
        return new() { Page = request.Page, Name = page.Name };
    }

    [RequestHandler(Msg.CSMsgID.ReqBuyCrystalPage)]
    public static Msg.CSRspBuyCrystalPage Buy(Player player, Msg.CSReqBuyCrystalPage request)
    {
        var pages = player.Login.CrystalPages.Pages;
        // Called only to create page 1 if it is missing. Otherwise the count would be 0 and the
        // player would pay for page 1 instead of page 2.
        Find(player, 1);
        // Pages are numbered without gaps, so the count gives the next number.
        var next = (uint)pages.Count + 1;
        if (next > Tables.CommonCfgInfo.CrystalPageMaxCount)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var price = Mall.PriceIn(Tables.GetRunePagePrice(next), request.Type);
        player.Pay(price);
        pages[next] = new();
        return new() { Page = next, Consumes = { price } };
    }

    /// <summary>Opens the next slot on all pages, before the player reaches the level for it.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyCrystalSlot)]
    public static Msg.CSRspBuyCrystalSlot BuySlot(Player player, Msg.CSReqBuyCrystalSlot request)
    {
        var pages = player.Login.CrystalPages;
        // Slots open in order, and each has its own price. With 5 open slots, the row for slot 6
        // is used.
        var price = Mall.PriceIn(Tables.GetRuneSlot(pages.CrystalSlotsCount + 1)?.Consumes, request.Type);
        player.Pay(price);
        pages.CrystalSlotsCount++;
        return new() { Type = request.Type, Consumes = { price } };
    }

    [RequestHandler(Msg.CSMsgID.ReqDressCrystalPage)]
    public static Msg.CSRspDressCrystalPage AssignToRole(Player player, Msg.CSReqDressCrystalPage request)
    {
        // The result is not needed. The call rejects a page that the player does not own, before
        // the fighter is changed.
        Find(player, request.Page);
        var role = player.Login.Role.Roles.FirstOrDefault(role => role.Id == request.RoleId)
            ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        role.CrystalPage = request.Page;
        return new() { Page = request.Page, RoleId = request.RoleId };
    }

    // Every player has the first page, even if it was never stored.
    private static Msg.CSDTCrystalPage Find(Player player, uint number)
    {
        // Only page 1 is created on demand; other numbers exist once Buy has added them, and are
        // rejected before that.
        var pages = player.Login.CrystalPages.Pages;
        if (number == 1 && !pages.ContainsKey(1))
            pages[1] = new();
        return pages.TryGetValue(number, out var page) ? page : throw new RequestRejectedException(Msg.RESULT.Fail);
    }
}
