namespace Skirmish.Client;

/// <summary>A mail in the list. Pressing it opens the mail.</summary>
public sealed class UIEmailSysRowItem : Component, IScrollViewFillItem
{
    public Image ImgIcon;
    public Sprite SprOpened;
    public Sprite SprClose;
    public Image ImgBack;

    /// <summary>Background colours for read and unread mails.</summary>
    public Color[] BackCols;

    /// <summary>Shown on new mails.</summary>
    public SceneNode ObjState;

    /// <summary>Shown if the mail has attachments to claim.</summary>
    public SceneNode ObjFJ;
    public Label TxtTitle;
    public Label TxtContent;
    public Label TxtPassDay;

    private EmailData? _mail;

    public static string DescribeAge(EmailData mail) =>
        mail.PassDay == 0 ? Texts.Get("Email_PD_Today") : Texts.Get("Email_PD_DayAgo", mail.PassDay);

    public void SetFillParam(object? p, int idx)
    {
        _mail = p as EmailData;
        if (_mail == null)
            return;

        ImgIcon.Sprite = _mail.MarkRead ? SprOpened : SprClose;
        ImgBack.Color = BackCols[_mail.MarkRead ? 0 : 1];
        ObjState.SetActive(_mail.IsNewMail);
        ObjFJ.SetActive(_mail.CanGet);
        TxtTitle.Text = _mail.Title;
        TxtTitle.Bold = !_mail.MarkRead;
        TxtContent.Text = Markup.Strip(Utility.GetUrl(_mail.Content, out _, out _, remove: true)).Split('\n')[0];
        TxtPassDay.Text = DescribeAge(_mail);
    }

    [Control]
    private void OnClickCell()
    {
        if (_mail == null)
            return;
        EmailDataMgr.Instance.ReqReadEmail(_mail);
        UIPopupEmail.Show(_mail);
    }
}
