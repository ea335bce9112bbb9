namespace Skirmish.Lobby;

/// <summary>A trick: an item that players can take into battles of certain modes.</summary>
public sealed class UseItemData : GoodsBuyData
{
    public UseItemData(Msg.PropData row)
    {
        BaseData = row;
        SetPrice(row.Consumes);
        SetDiscountLimitDate(row.OnSailBeginTime, row.OnSailEndTime);
    }

    /// <summary>The row of the table. Must not be modified.</summary>
    public Msg.PropData BaseData { get; }

    public uint Count { get; internal set; }

    /// <summary>The player takes it into battles.</summary>
    public bool Equip { get; internal set; }
}
