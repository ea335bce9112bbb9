using System.Collections;

namespace Skirmish.Client;

/// <summary>The player's mail.</summary>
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
        foreach (var mail in Mails.GetEmailList(eEmailType.System).ToArray())
            Mails.ReqReadEmail(mail);
        StopRoutines();
        StartRoutine(TakeAll());
    }

    /// <summary>One letter after the other: the next when the player has seen what was in the last one.</summary>
    private IEnumerator TakeAll()
    {
        bool? taken = null;
        while (Mails.ReqCanGetEmailAward(success => taken = success))
        {
            while (taken == null || UIPopupManager.Instance.HasPopup)
                yield return null;
            if (taken == false)
                yield break;
            taken = null;
        }
    }
}

public sealed class HallEmailState : HallScreenState<HallEmailState, UIEmail>;
