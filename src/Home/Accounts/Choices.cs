namespace Skirmish.Home;

/// <summary>Settings that are stored in the account, so that the player finds them on every machine.</summary>
public static class Choices
{
    private const int MostSettings = 100;
    private const int LongestSetting = 1000;

    [Answer(Msg.CSMsgID.ReqPlayerSetModify)]
    public static Msg.CSRspPlayerSetModify Set(Player player, Msg.CSReqPlayerSetModify ask)
    {
        foreach (var set in ask.Data.Where(set => set.Type == Msg.SETTYPE.Attacktype))
            player.Login.Set.AttackType = set.Value1;
        return new() { Data = { ask.Data } };
    }

    [Answer(Msg.CSMsgID.ReqCommonSetting)]
    public static Msg.CSRspCommonSetting Remember(Player player, Msg.CSReqCommonSetting ask)
    {
        var settings = player.Login.Setting;
        if (ask.Key.Length + ask.Value.Length > LongestSetting || (settings.Count >= MostSettings && !settings.ContainsKey(ask.Key)))
            throw new Refusal(Msg.RESULT.Fail);
        settings[ask.Key] = ask.Value;
        return new();
    }

    /// <summary>Games that the player does not want to be sent to.</summary>
    [Answer(Msg.CSMsgID.ReqSetMaptypeUnlike)]
    public static Msg.CSRspSetMapTypeUnlike Dislike(Player player, Msg.CSReqSetMapTypeUnlike ask)
    {
        var stats = player.Login.Stat.MapStat;
        foreach (var (mode, unlike) in ask.MapTypeUnlike)
        {
            var type = (Msg.MAPTYPE)mode;
            if (type <= Msg.MAPTYPE.Null || type >= Msg.MAPTYPE.Max)
                throw new Refusal(Msg.RESULT.Fail);
            if (stats.FirstOrDefault(stat => stat.MapType == type) is not { } stat)
                stats.Add(stat = new() { MapType = type });
            stat.Unlike = unlike;
        }
        return new() { MapTypeUnlike = { ask.MapTypeUnlike } };
    }
}
