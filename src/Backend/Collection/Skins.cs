namespace Skirmish.Backend;

/// <summary>Sells outfits, and changes those that fighters wear.</summary>
public static class Skins
{
    [RequestHandler(Msg.CSMsgID.ReqBuySkin)]
    public static Msg.CSRspBuySkin Buy(Player player, Msg.CSReqBuySkin request)
    {
        // Players can also buy outfits for a fighter on trial.
        Trials.End(player.Login, player.Server.Now);
        if (Tables.Skins.GetData(request.SkinId) is not { } skin
            || player.Login.Role.Roles.All(role => role.Id != SkinIds.RoleOf(request.SkinId))
            || player.Login.SkinList?.Items.Any(owned => owned.Id == skin.Id && owned.ExperienceEndTime == 0) == true)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var paid = Purchase.Pay(player, Purchase.Offer(skin), request.Type, Msg.DISCOUNT_TICKET_TYPE.SkinDiamond, request.CouponId);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)skin.Id } });
        return new() { SkinId = skin.Id, Consumes = { paid }, CouponId = request.CouponId };
    }

    /// <summary>An id of 0 stands for the default outfit.</summary>
    [RequestHandler(Msg.CSMsgID.ReqDressSkin)]
    public static Msg.CSRspDressSkin Dress(Player player, Msg.CSReqDressSkin request)
    {
        Trials.End(player.Login, player.Server.Now);
        var role = player.Login.Role.Roles.FirstOrDefault(role => role.Id == request.RoleId);
        var isOwned = request.Id == 0
            || (SkinIds.RoleOf(request.Id) == request.RoleId && player.Login.SkinList?.Items.Any(owned => owned.Id == request.Id) == true);
        if (role == null || !isOwned)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        role.SkinId = request.Id == 0 ? SkinIds.DefaultOf(request.RoleId) : request.Id;
        Roles.SetLastRole(player.Login, request.RoleId);
        return new() { RoleId = request.RoleId, Id = request.Id };
    }
}
