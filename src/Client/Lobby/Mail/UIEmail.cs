using System.Collections;

namespace Skirmish.Client;

/// <summary>The player's mailbox.</summary>
[ResourceConfig("UI/Hall/UIEmail")]
public sealed class UIEmail : HallScreen<UIEmail>
{
    public ScrollViewFiller emailRowFiller;
    public SceneNode ObjEmpty;
    public Button AllAcceptBtn;

    private static EmailDataMgr Mails => EmailDataMgr.Instance;

    protected override void Initialize() => this.Watch(RefreshContent, Mails.DataChangeDlg);

    private void RefreshContent()
    {
        var mails = Mails.GetEmailList(eEmailType.System);
        emailRowFiller.Fill(mails);
        ObjEmpty.SetActive(mails.Count == 0);
        AllAcceptBtn.SceneNode.SetActive(mails.Exists(mail => mail.CanGet || !mail.MarkRead));
    }

    [Control]
    private void OnClickAcceptAll()
    {
        MarkEmptyAsRead();
        StopRoutines();
        // Coins of a letter that was claimed before would fly over the next award.
        UIPopupAwardGold.DestroyInstance();
        StartRoutine(ClaimAll());
    }

    // Marks mails without attachments as read. The others stay unread, because claiming may stop before all are claimed.
    private static void MarkEmptyAsRead()
    {
        foreach (var mail in Mails.GetEmailList(eEmailType.System).Where(mail => !mail.CanGet).ToArray())
            Mails.ReqReadEmail(mail);
    }

    /// <summary>
    /// Claims the attachments one mail at a time, each when the player has closed the awards of the previous one. Their money and diamonds
    /// fly together at the end.
    /// </summary>
    private IEnumerator ClaimAll()
    {
        bool? isClaimed = null;
        UIShowAwards.ExpectsMore = true;
        try
        {
            while (Mails.ReqCanGetEmailAward(OnClaimed))
            {
                while (isClaimed == null || UIShowAwards.IsShowing)
                    yield return null;
                if (isClaimed == false)
                    yield break;
                isClaimed = null;
            }
        }
        finally
        {
            UIShowAwards.ExpectsMore = false;
        }

        void OnClaimed(bool success)
        {
            isClaimed = success;
            MarkEmptyAsRead();
        }
    }
}

public sealed class HallEmailState : HallScreenState<HallEmailState, UIEmail>;
