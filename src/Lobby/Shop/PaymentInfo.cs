using System.Globalization;

namespace Skirmish.Lobby;

/// <summary>A payment, with the data that platforms expect.</summary>
public sealed class PaymentInfo(Msg.ChargeData charge, DateTime time)
{
    public string OrderTime { get; } = time.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);

    /// <summary>In the smallest unit of the currency.</summary>
    public string Amount => $"{charge.Rmb}";
    public uint ProductId => charge.Id;
    public string ProductName => charge.Desc;

    /// <summary>Number of diamonds.</summary>
    public string ProductCnt => $"{charge.Diamond}";
    public string ChannelCfg => charge.ChannelInfo;

    public PayManager.PayPhase Phase { get; set; }

    /// <summary>The server sends this and the next two properties with its order.</summary>
    public string OrderName { get; set; } = "";
    public string CallbackUrl { get; set; } = "";
    public string PayInfo { get; set; } = "";
}
