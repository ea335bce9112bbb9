namespace Skirmish.Client;

/// <summary>Shows unread news, at most once a day.</summary>
public sealed class NewsAutoPopup : AutoPopup
{
    public override PopupOrder Order => PopupOrder.News;

    public override void Show()
    {
        if (NoticeManager.Instance.EverShowNotice || NoticeManager.Instance.UnreadCnt == 0 || !TryMarkShown())
            return;
        NoticeManager.Instance.EverShowNotice = true;
        UIHallActNotice.ShowNews();
    }
}
