namespace Skirmish.Client;

/// <summary>New notices, once after each signing in.</summary>
public sealed class NoticeGreeting : HallGreeting
{
    public override Place Turn => Place.Notices;

    public override void Show()
    {
        if (NoticeManager.Instance.EverShowNotice || NoticeManager.Instance.UnreadCnt == 0)
            return;
        NoticeManager.Instance.EverShowNotice = true;
        HallState.Go(HallActNoticeState.Name);
    }
}
