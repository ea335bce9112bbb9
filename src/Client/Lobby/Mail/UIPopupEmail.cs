namespace Skirmish.Client;

/// <summary>One letter, with a button that takes what is attached.</summary>
[ResourceConfig("UI/Hall/UIPopupEmail")]
public sealed class UIPopupEmail : UIMenu<UIPopupEmail>
{
    public Label TxtEmailTitle;
    public Label TxtTime;
    public LinkedText TxtContent;

    /// <summary>The attachments.</summary>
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
        TxtTime.Text = UIEmailSysRowItem.TellAge(ed);
        TxtContent.Show(ed.Content);
        ShowAwards();
    }

    // After a reconnection all letters are new objects.
    private void ShowAwards()
    {
        _emailData = EmailDataMgr.Instance.GetEmailDataById(_emailData.ID) ?? _emailData;
        ObjFJ.Fill(_emailData.Award, (UIAwardItem item, Msg.Award award) => item.InitAward(award, Explain));
        ObjFJ.SceneNode.SetActive(_emailData.Award.Count > 0);
        BtnFun.SetActive(_emailData.CanGet);
        TxtGot.SetActive(_emailData.IsGot);
    }

    // Fighters and outfits are explained here, and open no page of their own.
    private static void Explain(UIAwardItem item, Msg.Award award) => UIPopupTips.ShowItem(item.Icon.SceneNode, award);

    [Control]
    private void OnClickFun() => EmailDataMgr.Instance.ReqGetEmailAward(_emailData.ID);
}
