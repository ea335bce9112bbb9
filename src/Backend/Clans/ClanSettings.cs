/*
 * Lets members with the right privilege change their clan's description, logo, level limit, name
 * and attribute points. Each request handler gets the clan through Clans.Of, which throws if the
 * player has no clan or too low a rank. It then checks the request, charges for a rename or a
 * reset, changes the clan's data in place and tells the members through Notify. CheckDesc and
 * CheckLevel also serve Clans.Create, so new and edited clans keep the same limits.
 */
namespace Skirmish.Backend;

/// <summary>Handles the changes that officers make to their clan, and notifies all members.</summary>
public static class ClanSettings
{
    [RequestHandler(Msg.CSMsgID.ReqModifyCorpsSetting)]
    public static Msg.CSRspModifyCorpsSetting Change(Player player, Msg.CSReqModifyCorpsSetting request)
    {
        // The type decides which privilege is needed. Types outside these three are rejected here,
        // so the last else below handles only the level limit.
        var corps = Clans.Of(player, request.Type switch
        {
            Msg.CORPSMODIFYTYPE.Desc => Msg.CORPSPRIVILEGETYPE.Desc,
            Msg.CORPSMODIFYTYPE.Logo => Msg.CORPSPRIVILEGETYPE.Logo,
            Msg.CORPSMODIFYTYPE.Levellimit => Msg.CORPSPRIVILEGETYPE.LevelLimit,
            _ => throw new RequestRejectedException(Msg.RESULT.Fail),
        }).Corps;
        if (request.Type == Msg.CORPSMODIFYTYPE.Desc)
            corps.Desc = CheckDesc(request.Desc);
        else if (request.Type == Msg.CORPSMODIFYTYPE.Logo)
            corps.Logo = request.Logo;
        else
            corps.LevelLimit = CheckLevel(request.LevelLimit);
        Notify(player, new() { Type = request.Type, Desc = corps.Desc, Logo = corps.Logo, LevelLimit = corps.LevelLimit });
        return new() { Type = request.Type, Desc = corps.Desc, Logo = corps.Logo, LevelLimit = corps.LevelLimit };
    }

    [RequestHandler(Msg.CSMsgID.ReqSetCorpsName)]
    public static Msg.CSRspSetCorpsName Rename(Player player, Msg.CSReqSetCorpsName request)
    {
        var clan = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.SetName);
        var name = Clans.CheckName(player.Server, request.Name, clan);
        var price = Tables.CommonCfgInfo.SetCorpsNameConsumes;
        player.Pay(price);
        clan.Corps.Name = name;
        // Each member's card holds a copy of the clan's name, so a rename has to write it again.
        foreach (var member in clan.MemberIds)
            Membership.UpdateCard(player.Server, clan, member);
        Notify(player, new() { Type = Msg.CORPSMODIFYTYPE.SetName, CorpsName = name });
        return new() { Name = name, Consumes = { price } };
    }

    [RequestHandler(Msg.CSMsgID.ReqAddCorpsAttr)]
    public static Msg.CSRspAddCorpsAttr AddAttributes(Player player, Msg.CSReqAddCorpsAttr request)
    {
        var clan = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Attr);
        var points = clan.Corps.AttrList;
        // The request holds increments, one for each attribute, and old and new points together
        // must fit the level's total. Points of 2, 1, 0 and a request of 1, 0, 1 sum to 5 and need
        // a total of at least 5. Summing as long keeps huge values from wrapping around to a small
        // sum.
        if (request.AttrList.Count != points.Count || points.Concat(request.AttrList).Sum(count => (long)count) > clan.Level.Attr)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        for (var i = 0; i < points.Count; i++)
            points[i] += request.AttrList[i];
        Notify(player, new() { Type = Msg.CORPSMODIFYTYPE.Attr, AttrList = { points } });
        return new() { AttrList = { points } };
    }

    [RequestHandler(Msg.CSMsgID.ReqResetCorpsAttr)]
    public static Msg.CSRspResetCorpsAttr ResetAttributes(Player player)
    {
        var points = Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Attr).Corps.AttrList;
        // Checked before the payment, so that nobody pays for a reset that changes nothing.
        if (points.All(count => count == 0))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var price = Tables.CommonCfgInfo.ResetCorpsAttrConsumes;
        player.Pay(price);
        // The entries are zeroed, not removed, because AddAttributes compares the number of
        // entries with the request.
        for (var i = 0; i < points.Count; i++)
            points[i] = 0;
        Notify(player, new() { Type = Msg.CORPSMODIFYTYPE.Attr, AttrList = { points } });
        return new() { Consumes = { price } };
    }

    internal static string CheckDesc(string text) =>
        TextRules.Check(text, GlobalConfig.Instance.CorpsDescMaxLen) is { Length: > 0 } desc
            ? desc : throw new RequestRejectedException(Msg.RESULT.Fail);

    /// <summary>
    /// Moves a value outside the range to the nearest bound instead of rejecting it. With bounds of
    /// 10 and 60, 5 becomes 10 and 80 becomes 60.
    /// </summary>
    internal static uint CheckLevel(uint level) => Math.Clamp(level, Tables.CommonCfgInfo.CorpsLevel, Tables.MaxPlayerLevel);

    private static void Notify(Player player, Msg.CSNtfModifyCorpsData change)
    {
        change.PlayerId = player.Id;
        player.Server.Notify(Clans.Of(player).MemberIds, change);
    }
}
