namespace Skirmish.Client;

/// <summary>Shows the player's invite code for new players.</summary>
[ResourceConfig("UI/Hall/Share/UIRewardsInviteCode")]
public sealed class UIRewardsInviteCode : PrefabInstance<UIRewardsInviteCode>
{
    // The number of text variants.
    private const int TextCount = 3;

    public Label[] TxtTips;
    public Label TxtWeekCnt;
    public Label TxtTotalCnt;
    public Label TxtCode;

    private static ShareMgr Sharing => ShareMgr.Instance;

    protected override void OnAwake()
    {
        for (var i = 0; i < TxtTips.Length; i++)
            TxtTips[i].Text = Texts.Get($"RIC_Tips_{i}", ShareMgr.MaxInviteWeekCnt);
        this.Watch(RefreshUI, Sharing.InviteDataChgDlg);
    }

    private void RefreshUI()
    {
        TxtCode.Text = Sharing.InviteCode;
        TxtWeekCnt.Text = $"{Sharing.InviteWeekCnt}/{ShareMgr.MaxInviteWeekCnt}";
        TxtTotalCnt.Text = $"{Sharing.InviteTotalCnt}";
    }

    private static void Copy(string text)
    {
        Clipboard.Text = text;
        UIPopupTips.ShowLocalized("RIC_Copy");
    }

    [Control]
    private void OnClickCopy() => Copy(Sharing.InviteCode);

    /// <summary>Shares a complete invitation text, or copies it to the clipboard.</summary>
    [Control]
    private void OnClickShare()
    {
        var title = Texts.Get($"RIC_ShareT_{Random.Shared.Next(TextCount)}");
        var text = Texts.Get($"RIC_Share_{Random.Shared.Next(TextCount)}", Sharing.InviteCode);
        var letter = $"{title}! {text} {ShareMgr.ShareUrl}".TrimEnd();
        if (Sharing.TryShare(Msg.SHAREDETAILTYPE.Invite, letter))
            return;
        Copy(letter);
        Sharing.ReqShareSuccess(Msg.SHAREDETAILTYPE.Invite);
    }
}
