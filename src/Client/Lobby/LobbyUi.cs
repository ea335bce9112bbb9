namespace Skirmish.Client;

/// <summary>Shows what the lobby's managers want shown: locks, tips, and what the player gets.</summary>
public sealed class LobbyUi : ILobbyUi
{
    public LobbyUi()
    {
        foreach (var type in TypeFactory.GetTypes(typeof(LobbyNews)))
            ((LobbyNews)TypeFactory.CreateInstance(type)!).Listen();
    }

    public void Lock(object key, float seconds) => UIScreenLock.Add(key, seconds);

    public void Unlock(object key) => UIScreenLock.Remove(key);

    // Names of players and clans are in it, and whatever else the server has to say.
    public void Tip(string text) => UIPopupTips.Show(Markup.Literal(text));

    public void Tell(string title, string text) => UIPopupDialog.Open1(title, text, Texts.Get("Ok"));

    // A screen may show it in its own way, the topmost first. What was got is booked already, whoever shows it.
    public void Show(Gains gains)
    {
        // What a battle brings has a page of its own, after the battle.
        if (gains.From is Msg.CSNtfPvpStatus)
            return;
        var presenters = UIMenuManager.Living.Reverse().OfType<Component>()
            .SelectMany(menu => menu.SceneNode.GetAllBelow<IGainsPresenter>());
        if (presenters.Any(presenter => presenter.Present(gains)))
            return;
        // What luck has added to a purchase is seen apart from what was paid for.
        var extras = gains.From is Msg.CSRspBuyPiece bought ? bought.LotteryAwards.Count : 0;
        UIShowAwards.Show(gains.Awards.SkipLast(extras));
        UIShowAwards.Show(gains.Awards.TakeLast(extras), bgive: true);
    }

    /// <summary>For a screen that was left before its own show of them was over: the player sees them after all.</summary>
    public static void ShowAfterwards(Gains gains) => Scheduler.Instance.AddSingleTask(() =>
    {
        if (HallState.IsInstanceActive)
            LobbyHost.Ui.Show(gains);
    }, delay: 0);
}
