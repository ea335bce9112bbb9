namespace Skirmish.Lobby;

/// <summary>A member of the player's clan.</summary>
public sealed class CorpsMemberInfo(string id)
{
    public string Id => id;
    public Msg.CORPSMEMBERTYPE Job { get; internal set; }
    public uint WeekContribution { get; internal set; }
    public uint WeekWinCnt { get; internal set; }
    public uint SumContribution { get; internal set; }
    public PlayerInfo PlayerInfo { get; } = PlayerInfoManager.Instance.GetPlayerInfo(id);
    public string JobName => CorpsManager.GetJobName(Job);
}

/// <summary>An application to join the player's clan.</summary>
/// <param name="Time">When the clan received it, in server time.</param>
public sealed record JoinReqInfo(string Id, long Time);

/// <summary>A chat message or an event in the player's clan.</summary>
/// <param name="Time">In server time.</param>
/// <param name="Params">The player concerned and the text, depending on the type.</param>
public sealed record CorpsMsgInfo(Msg.CORPSCHATTYPE MsgType, long Time, IReadOnlyList<string> Params);

/// <summary>An item in the clan's shop. Each member can buy it once a week.</summary>
public sealed class CorpsShopItemInfo(Msg.CorpsGoods goods, bool bought)
{
    public Msg.CorpsGoods Goods => goods;
    public bool Bought { get; internal set; } = bought;
}
