namespace Skirmish.Lobby;

/// <summary>The contents of a chest, which depend on the player's level, as described in the table.</summary>
public sealed class ChestData
{
    private readonly Dictionary<Msg.BOXDESCTYPE, int> _counts = [];

    /// <param name="level">0 for the player's own level.</param>
    public ChestData(uint chestId, uint level = 0)
    {
        BaseData = Tables.GetBoxDataById(chestId, level > 0 ? level : (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level));
        foreach (var item in BaseData?.DescItems ?? [])
            _counts[item.Type] = (int)item.Count;
    }

    /// <summary>Null if there is no such chest for the player's level. Must not be modified.</summary>
    public Msg.BoxData? BaseData { get; }

    /// <summary>Selects the pictures of the chest.</summary>
    public uint ResId => BaseData is { ResId: not 0 and var picture } ? picture : 1;

    public int MoneyMin => CountOf(Msg.BOXDESCTYPE.MoneyLower);
    public int MoneyMax => CountOf(Msg.BOXDESCTYPE.MoneyUpper);
    public int DiamondMin => CountOf(Msg.BOXDESCTYPE.DiamondLower);
    public int DiamondMax => CountOf(Msg.BOXDESCTYPE.DiamondUpper);

    /// <summary>The total number of runes, including those of the two rare qualities.</summary>
    public int RuneCount => CountOf(Msg.BOXDESCTYPE.CardCount);
    private int RuneSpcLv1 => CountOf(Msg.BOXDESCTYPE.PurplecardCount);
    private int RuneSpcLv2 => CountOf(Msg.BOXDESCTYPE.OrangecardCount);

    /// <summary>The numbers of runes of the two rare qualities, as a text. Empty if there are none.</summary>
    public string RareRunes => string.Join(
        ", ",
        from quality in ((string Text, int Count)[])[("Chest_Rare", RuneSpcLv1), ("Chest_Treasured", RuneSpcLv2)]
        where quality.Count > 0
        select Texts.Get(quality.Text, quality.Count));

    public bool HasMoney => (MoneyMin, MoneyMax) != (0, 0);
    public bool HasDiamond => (DiamondMin, DiamondMax) != (0, 0);
    public bool HasRune => RuneCount > 0;

    private int CountOf(Msg.BOXDESCTYPE type) => _counts.GetValueOrDefault(type);
}
