using System.Globalization;

namespace Skirmish.Client;

/// <summary>A VIP level: what it takes, what it is good for, and what comes with it.</summary>
public sealed class UIAccumulativeChargeItem : Component
{
    public Label TxtVipLv;
    public Label TxtDes;
    public RowList Awards;
    public ClaimButton Claim;

    private ActivityData? _activity;
    private ActivityTaskData? _task;

    public void Init(ActivityData ad, ActivityTaskData atd)
    {
        (_activity, _task) = (ad, atd);
        var vip = VipMemberInfo.GetVipCfgData(ad.Id, atd.ID);
        TxtVipLv.Text = $"VIP {vip?.Level}";
        TxtDes.Text = vip == null ? "" : string.Join("\n", Describe(vip, atd.TargetProg / atd.Unit));
        Awards.Fill(atd.BaseData?.Awards ?? [], (UIAwardItem item, Msg.Award award) => item.InitAward(award));
        Claim.Show(atd.State == eActTaskState.CanGet, atd.IsGot);
    }

    protected override void OnCreate() => Claim.Claim.Add(_ => ActivityMgr.Instance.ReqGetAward(_activity!.Id, _task!.ID));

    private static IEnumerable<string> Describe(Msg.VipData vip, uint charge)
    {
        yield return Texts.Get("VIP_Spc_1", charge);
        if (vip.MoneyAccumulateCoefficient > 0)
            yield return Texts.Get("VIP_Spc_2", (vip.MoneyAccumulateCoefficient * 100).ToString("#0", CultureInfo.InvariantCulture) + "%");
        yield return Texts.Get("VIP_Spc_3", $"VIP{vip.Level}");
        yield return Texts.Get("VIP_Spc_5");
        if (vip.DefriendCount != 0)
            yield return Texts.Get("VIP_Spc_6", vip.DefriendCount);
        if (vip.AddFollowCount != 0)
            yield return Texts.Get("VIP_Spc_7", vip.AddFollowCount);
        if (vip.CrystalCoefficient > 0)
            yield return Texts.Get("VIP_Spc_8", vip.CrystalCoefficient * 100);
    }
}
