namespace Skirmish.Lobby;

/// <summary>Somebody in the player's clan.</summary>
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

/// <summary>Somebody would like to join the player's clan.</summary>
/// <param name="Time">When the clan heard of it, in server seconds.</param>
public sealed record JoinReqInfo(string Id, long Time);

/// <summary>Something that happened in the player's clan, or that a member said.</summary>
/// <param name="Time">In server seconds.</param>
/// <param name="Params">Whom it is about and what was said, depending on the type.</param>
public sealed record CorpsMsgInfo(Msg.CORPSCHATTYPE MsgType, long Time, IReadOnlyList<string> Params);

/// <summary>Something in the clan's shop. Each member may have one a week.</summary>
public sealed class CorpsShopItemInfo(Msg.CorpsGoods goods, bool bought)
{
    public Msg.CorpsGoods Goods => goods;
    public bool Bought { get; internal set; } = bought;
}
