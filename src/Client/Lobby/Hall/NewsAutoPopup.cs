namespace Skirmish.Client;

/// <summary>Shows unread news once a day, and again if the list has changed.</summary>
public sealed class NewsAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.News;

    public override void Show()
    {
        var news = NoticeManager.Instance;
        var list = ServerClock.Instance.GetSvrDateTime().Date.Ticks + news.Notices.Sum(notice => notice.Id);
        if (news.EverShowNotice || news.UnreadCnt == 0 || !TryMarkShown(list))
            return;
        news.EverShowNotice = true;
        UIHallActNotice.ShowNews();
    }
}
