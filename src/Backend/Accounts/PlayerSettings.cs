namespace Skirmish.Backend;

/// <summary>Settings that are stored in the account, so that the player finds them on every machine.</summary>
public static class PlayerSettings
{
    private const int MaxSettings = 100;
    private const int MaxSettingLength = 1000;

    [RequestHandler(Msg.CSMsgID.ReqPlayerSetModify)]
    public static Msg.CSRspPlayerSetModify Set(Player player, Msg.CSReqPlayerSetModify request)
    {
        foreach (var setting in request.Data.Where(setting => setting.Type == Msg.SETTYPE.Attacktype))
            player.Login.Set.AttackType = setting.Value1;
        return new() { Data = { request.Data } };
    }

    [RequestHandler(Msg.CSMsgID.ReqCommonSetting)]
    public static Msg.CSRspCommonSetting Save(Player player, Msg.CSReqCommonSetting request)
    {
        var settings = player.Login.Setting;
        if (request.Key.Length + request.Value.Length > MaxSettingLength
            || (settings.Count >= MaxSettings && !settings.ContainsKey(request.Key)))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        settings[request.Key] = request.Value;
        return new();
    }

    /// <summary>Marks game types that the player does not want to play.</summary>
    [RequestHandler(Msg.CSMsgID.ReqSetMaptypeUnlike)]
    public static Msg.CSRspSetMapTypeUnlike Dislike(Player player, Msg.CSReqSetMapTypeUnlike request)
    {
        var stats = player.Login.Stat.MapStat;
        foreach (var (typeId, isDisliked) in request.MapTypeUnlike)
        {
            var type = (Msg.MAPTYPE)typeId;
            if (type <= Msg.MAPTYPE.Null || type >= Msg.MAPTYPE.Max)
                throw new RequestRejectedException(Msg.RESULT.Fail);
            if (stats.FirstOrDefault(stat => stat.MapType == type) is not { } stat)
                stats.Add(stat = new() { MapType = type });
            stat.Unlike = isDisliked;
        }
        return new() { MapTypeUnlike = { request.MapTypeUnlike } };
    }
}
