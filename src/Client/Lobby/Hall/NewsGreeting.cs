namespace Skirmish.Client;

/// <summary>News of the town, once after each signing in.</summary>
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
