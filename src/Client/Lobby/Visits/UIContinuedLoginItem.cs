namespace Skirmish.Client;

/// <summary>An award for a total number of login days.</summary>
public sealed class UIContinuedLoginItem : Component, IScrollViewFillItem
{
    public Label TxtDays;
    public Label TxtAwards;
    public RowList Awards;
    public ClaimButton Claim;

    private Msg.LoginDaysAwardData? _data;

    public void SetFillParam(object? p, int idx)
    {
        _data = p as Msg.LoginDaysAwardData;
        if (_data == null)
            return;
        TxtDays.Text = Texts.Get("WLA_Days", _data.Days);
        TxtAwards.Text = string.Join(", ", _data.Awards.Select(AwardTips.NameOf).Where(name => name != ""));
        Awards.FillAwards(_data.Awards);
        var state = ContinuedLoginMgr.Instance.GetCLDataState(_data.Days);
        Claim.Show(state == eCLAwardState.CanGet, state == eCLAwardState.IsGot, "CL_Not_Enough");
    }

    protected override void OnCreate() => Claim.Claim.Add(_ => ContinuedLoginMgr.Instance.ReqGetDaysAward(_data!.Days));
}
