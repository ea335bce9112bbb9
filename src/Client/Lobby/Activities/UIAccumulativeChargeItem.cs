namespace Skirmish.Client;

/// <summary>A VIP level with its requirement, benefits and awards.</summary>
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
        TxtDes.Text = vip == null ? "" : string.Join("\n", VipLevels.Perks(vip).Prepend(VipLevels.Price(vip)));
        Awards.FillAwards(atd.BaseData?.Awards ?? []);
        Claim.Show(atd.State == eActTaskState.CanGet, atd.IsGot);
    }

    protected override void OnCreate() => Claim.Claim.Add(_ => ActivityMgr.Instance.ReqGetAward(_activity!.Id, _task!.ID));
}
