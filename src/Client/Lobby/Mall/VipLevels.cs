using System.Globalization;

namespace Skirmish.Client;

/// <summary>The requirements and benefits of the VIP levels.</summary>
public static class VipLevels
{
    public static IEnumerable<Msg.VipData> All =>
        VipMemberInfo.GetAllCfgData().Where(vip => vip.Level != 0).OrderBy(vip => vip.Level);

    /// <summary>The task that tracks the payments for this level. Null until the server has sent it.</summary>
    public static ActivityTaskData? PaymentsFor(Msg.VipData vip) =>
        ActivityMgr.Instance.GetActTaskData(vip.ActivityGroup, vip.ActivityId);

    public static Sprite? FrameOf(uint level) =>
        IconSpriteManager.Get(IconSpriteType.PlayerPortraitBorder, PortraitExtension.VipFrame + level);

    public static string Price(Msg.VipData vip) =>
        PaymentsFor(vip) is { } task ? Texts.Get("VIP_Spc_1", task.TargetProg / task.Unit) : "";

    /// <summary>The text for the bonus on the money that the jar in the hall produces.</summary>
    public static string DescribeMoneyBonus(Msg.VipData vip) =>
        Texts.Get("VIP_Spc_2", string.Create(CultureInfo.InvariantCulture, $"{vip.MoneyAccumulateCoefficient * 100:#0}%"));

    public static IEnumerable<string> Perks(Msg.VipData vip)
    {
        if (vip.MoneyAccumulateCoefficient > 0)
            yield return DescribeMoneyBonus(vip);
        if (vip.FreeTicketCount != 0)
            yield return Texts.Get("VIP_Spc_4", vip.FreeTicketCount);
        yield return Texts.Get("VIP_Spc_3", vip.Level);
        yield return Texts.Get("VIP_Spc_5");
        if (vip.DefriendCount != 0)
            yield return Texts.Get("VIP_Spc_6", vip.DefriendCount);
        if (vip.AddFollowCount != 0)
            yield return Texts.Get("VIP_Spc_7", vip.AddFollowCount);
        if (vip.CrystalCoefficient > 0)
            yield return Texts.Get("VIP_Spc_8", string.Create(CultureInfo.InvariantCulture, $"{vip.CrystalCoefficient * 100:0.##}"));
    }
}
