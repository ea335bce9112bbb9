namespace Skirmish.Lobby;

/// <summary>A trick that players carry into certain battles.</summary>
public sealed class UseItemData : GoodsBuyData
{
    public UseItemData(Msg.PropData row)
    {
        BaseData = row;
        SetPrice(row.Consumes);
        SetDiscountLimitDate(row.OnSailBeginTime, row.OnSailEndTime);
    }

    /// <summary>Its row of the table, not to be written.</summary>
    public Msg.PropData BaseData { get; }

    public uint Count { get; internal set; }

    /// <summary>The player takes it along.</summary>
    public bool Equip { get; internal set; }
}
