namespace Skirmish.Lobby;

/// <summary>A chest as the player gets it at his level: what its row promises.</summary>
public sealed class ChestData
{
    private readonly Dictionary<Msg.BOXDESCTYPE, int> _promised = [];

    public ChestData(uint chestId)
    {
        BaseData = Tables.GetBoxDataById(chestId, (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level));
        foreach (var item in BaseData?.DescItems ?? [])
            _promised[item.Type] = (int)item.Count;
    }

    /// <summary>Null when there is no such chest for his level. Not to be written.</summary>
    public Msg.BoxData? BaseData { get; }

    /// <summary>The number of its pictures.</summary>
    public uint ResId => BaseData is { ResId: not 0 and var picture } ? picture : 1;

    public int MoneyMin => Promised(Msg.BOXDESCTYPE.MoneyLower);
    public int MoneyMax => Promised(Msg.BOXDESCTYPE.MoneyUpper);
    public int DiamondMin => Promised(Msg.BOXDESCTYPE.DiamondLower);
    public int DiamondMax => Promised(Msg.BOXDESCTYPE.DiamondUpper);

    /// <summary>Rune cards in all, with those of the two rare kinds.</summary>
    public int RuneCount => Promised(Msg.BOXDESCTYPE.CardCount);
    public int RuneSpcLv1 => Promised(Msg.BOXDESCTYPE.PurplecardCount);
    public int RuneSpcLv2 => Promised(Msg.BOXDESCTYPE.OrangecardCount);

    public bool HasMoney => (MoneyMin, MoneyMax) != (0, 0);
    public bool HasDiamond => (DiamondMin, DiamondMax) != (0, 0);
    public bool HasRune => RuneCount > 0;

    private int Promised(Msg.BOXDESCTYPE type) => _promised.GetValueOrDefault(type);
}
