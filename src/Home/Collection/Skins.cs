namespace Skirmish.Home;

public static class Skins
{
    [Answer(Msg.CSMsgID.ReqBuySkin)]
    public static Msg.CSRspBuySkin Buy(Player player, Msg.CSReqBuySkin ask)
    {
        // Players can also buy outfits for a fighter on trial.
        Trials.End(player.Login, player.Home.Now);
        if (Tables.Skins.GetData(ask.SkinId) is not { } skin
            || player.Login.Role.Roles.All(role => role.Id != SkinIds.RoleOf(ask.SkinId))
            || player.Login.SkinList?.Items.Any(own => own.Id == skin.Id && own.ExperienceEndTime == 0) == true)
            throw new Refusal(Msg.RESULT.Fail);

        var paid = Bargain.Pay(player, Bargain.Offer(skin), ask.Type, Msg.DISCOUNT_TICKET_TYPE.SkinDiamond, ask.CouponId);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)skin.Id } });
        return new() { SkinId = skin.Id, Consumes = { paid }, CouponId = ask.CouponId };
    }

    /// <summary>An id of 0 stands for the default outfit.</summary>
    [Answer(Msg.CSMsgID.ReqDressSkin)]
    public static Msg.CSRspDressSkin Dress(Player player, Msg.CSReqDressSkin ask)
    {
        Trials.End(player.Login, player.Home.Now);
        var role = player.Login.Role.Roles.FirstOrDefault(role => role.Id == ask.RoleId);
        var isHis = ask.Id == 0
            || (SkinIds.RoleOf(ask.Id) == ask.RoleId && player.Login.SkinList?.Items.Any(own => own.Id == ask.Id) == true);
        if (role == null || !isHis)
            throw new Refusal(Msg.RESULT.Fail);

        role.SkinId = ask.Id == 0 ? SkinIds.PlainOf(ask.RoleId) : ask.Id;
        Roles.TurnTo(player.Login, ask.RoleId);
        return new() { RoleId = ask.RoleId, Id = ask.Id };
    }
}
