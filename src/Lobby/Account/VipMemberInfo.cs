namespace Skirmish.Lobby;

/// <summary>A player's VIP level and its benefits.</summary>
public sealed class VipMemberInfo(uint lv = 0)
{
    public uint Lv { get; set; } = lv;

    public bool IsValid => Lv != 0;

    /// <summary>The level's row of the table. Must not be modified.</summary>
    public Msg.VipData? BaseData => GetDataByLv(Lv);

    public static Msg.VipData? GetDataByLv(uint lv) => Tables.GetVip(lv);

    public static List<Msg.VipData> GetAllCfgData() => [.. Tables.Vips.Datas];

    /// <summary>The VIP level that the player gets by a purchase in this activity.</summary>
    public static Msg.VipData? GetVipCfgData(uint actGroup, uint actId) =>
        Tables.Vips.Datas.FirstOrDefault(row => row.ActivityGroup == actGroup && row.ActivityId == actId);
}
