namespace Skirmish.Client;

/// <summary>Shows unread news once after each login.</summary>
public sealed class NewsGreeting : HallGreeting
{
    public override Place Turn => Place.News;

    public override void Show()
    {
        if (NoticeManager.Instance.EverShowNotice || NoticeManager.Instance.UnreadCnt == 0 || !TakeTurn())
            return;
        NoticeManager.Instance.EverShowNotice = true;
        UIHallActNotice.ShowNews();
    }
}
