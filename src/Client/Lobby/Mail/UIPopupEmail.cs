namespace Skirmish.Client;

/// <summary>Shows a mail, with a button that claims its attachments.</summary>
[ResourceConfig("UI/Hall/UIPopupEmail")]
public sealed class UIPopupEmail : UIMenu<UIPopupEmail>
{
    public Label TxtEmailTitle;
    public Label TxtTime;
    public LinkedText TxtContent;

    public SceneNode Attachments;
    public RowList ObjFJ;
    public SceneNode BtnFun;
    public SceneNode TxtGot;

    private EmailData _emailData = null!;

    public static void Show(EmailData ed) => ShowPopup().ShowEmail(ed);

    protected override void Initialize() => this.Watch(ShowAwards, EmailDataMgr.Instance.DataChangeDlg);

    private void ShowEmail(EmailData ed)
    {
        _emailData = ed;
        TxtEmailTitle.Text = ed.Title;
        TxtTime.Text = UIEmailSysRowItem.DescribeAge(ed);
        TxtContent.Show(ed.Content);
        ShowAwards();
    }

    // After a reconnect, all mails are new objects.
    private void ShowAwards()
    {
        _emailData = EmailDataMgr.Instance.GetEmailDataById(_emailData.ID) ?? _emailData;
        var awards = Util.MergeAwards(_emailData.Award.Select(award => award.Clone()));
        ObjFJ.Fill(awards, (UIAwardItem item, Msg.Award award) => item.InitAward(award, Explain));
        Attachments.SetActive(awards.Count > 0);
        BtnFun.SetActive(_emailData.CanGet);
        TxtGot.SetActive(_emailData.IsGot);
    }

    // Shows a tooltip for fighters and outfits too, instead of opening their popup.
    private static void Explain(UIAwardItem item, Msg.Award award)
    {
        if (award.Type == Msg.ITEMTYPE.Box)
            item.Explain();
        else
            UIPopupTips.ShowItem(item.Icon.SceneNode, award);
    }

    [Control]
    private void OnClickFun() => EmailDataMgr.Instance.ReqGetEmailAward(_emailData.ID);
}
