namespace Skirmish.Home;

public static class Roles
{
    [Answer(Msg.CSMsgID.ReqBuyRole)]
    public static Msg.CSRspBuyRole Buy(Player player, Msg.CSReqBuyRole ask)
    {
        var price = Tables.GetRoleInfo(ask.RoleId)?.Consumes.FirstOrDefault(price => price.Type == ask.Type);
        if (price == null || player.Login.Role.Roles.Any(role => role.Id == ask.RoleId))
            throw new Refusal(Msg.RESULT.Fail);

        player.Pay(price);
        player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Role, Para = { (int)ask.RoleId } });
        return new() { RoleId = ask.RoleId, Consumes = { price } };
    }
}
