namespace Skirmish.Backend;

/// <summary>Settings that are stored in the account, so that the player finds them on every machine.</summary>
public static class PlayerSettings
{
    private const int MaxSettings = 100;
    private const int MaxSettingLength = 1000;

    [RequestHandler(Msg.CSMsgID.ReqPlayerSetModify)]
    public static Msg.CSRspPlayerSetModify Set(Player player, Msg.CSReqPlayerSetModify request)
    {
        foreach (var set in request.Data.Where(set => set.Type == Msg.SETTYPE.Attacktype))
            player.Login.Set.AttackType = set.Value1;
        return new() { Data = { request.Data } };
    }

    [RequestHandler(Msg.CSMsgID.ReqCommonSetting)]
    public static Msg.CSRspCommonSetting Remember(Player player, Msg.CSReqCommonSetting request)
    {
        var settings = player.Login.Setting;
        if (request.Key.Length + request.Value.Length > MaxSettingLength
            || (settings.Count >= MaxSettings && !settings.ContainsKey(request.Key)))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        settings[request.Key] = request.Value;
        return new();
    }

    /// <summary>Games that the player does not want to be sent to.</summary>
    [RequestHandler(Msg.CSMsgID.ReqSetMaptypeUnlike)]
    public static Msg.CSRspSetMapTypeUnlike Dislike(Player player, Msg.CSReqSetMapTypeUnlike request)
    {
        var stats = player.Login.Stat.MapStat;
        foreach (var (mode, unlike) in request.MapTypeUnlike)
        {
            var type = (Msg.MAPTYPE)mode;
            if (type <= Msg.MAPTYPE.Null || type >= Msg.MAPTYPE.Max)
                throw new RequestRejectedException(Msg.RESULT.Fail);
            if (stats.FirstOrDefault(stat => stat.MapType == type) is not { } stat)
                stats.Add(stat = new() { MapType = type });
            stat.Unlike = unlike;
        }
        return new() { MapTypeUnlike = { request.MapTypeUnlike } };
    }
}
