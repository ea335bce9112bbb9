namespace Skirmish.Client;

/// <summary>Shows the player's progress towards the next VIP level.</summary>
public sealed class VipProgress : Component
{
    public Slider SliChargeValue;
    public Label TxtChargeValueProc;
    public Label TxtNext;

    protected override void OnCreate() => this.Watch(Refresh, ActivityMgr.Instance.DataChgDlg);

    private void Refresh()
    {
        var levels = VipLevels.All.Where(vip => VipLevels.PaymentsFor(vip) != null).ToList();
        if (levels.Count == 0)
            return;
        var next = levels.Find(vip => VipLevels.PaymentsFor(vip)!.State == eActTaskState.NotFinish) ?? levels[^1];
        var payments = VipLevels.PaymentsFor(next)!;
        var current = payments.CurProg / payments.Unit;
        var target = Math.Max(1, payments.TargetProg / payments.Unit);
        SliChargeValue.Value = current / (float)target;
        TxtChargeValueProc.Text = $"{current}/{target}";
        TxtNext.Text = current < target ? Texts.Get("Vip_Next", target - current, next.Level) : "";
    }
}
