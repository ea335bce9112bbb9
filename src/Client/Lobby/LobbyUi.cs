namespace Skirmish.Client;

/// <summary>The user interface for the lobby's managers: input locks, messages, and the player's gains.</summary>
public sealed class LobbyUi : ILobbyUi
{
    public LobbyUi()
    {
        foreach (var type in TypeFactory.GetTypes(typeof(LobbyNotifier)))
            ((LobbyNotifier)TypeFactory.CreateInstance(type)!).Listen();
    }

    public void Lock(object key, float seconds) => UIScreenLock.Add(key, seconds);

    public void Unlock(object key) => UIScreenLock.Remove(key);

    // Shown literally, because the text may contain names of players and clans, or messages from the server.
    public void Tip(string text) => UIPopupTips.Show(Markup.Literal(text));

    public void ShowMessage(string title, string text) => UIPopupDialog.Open1(title, text, Texts.Get("Ok"));

    // Screens that implement IGainsPresenter may show the gains themselves, starting with the topmost. The gains are already added to the
    // account.
    public void Show(Gains gains)
    {
        // The awards of a battle are shown by its result screen.
        if (gains.Message is Msg.CSNtfPvpStatus)
            return;
        var presenters = UIMenuManager.Living.Reverse().OfType<Component>()
            .SelectMany(menu => menu.SceneNode.GetAllBelow<IGainsPresenter>());
        if (presenters.Any(presenter => presenter.Present(gains)))
            return;
        // Items won in addition to the purchased ones are shown separately, and so are those left on the pages of the last passport.
        var extras = gains.Message switch
        {
            Msg.CSRspBuyPiece bought => bought.LotteryAwards.Count,
            Msg.CSRspRankSeasonEval season => season.BattleStageAwards.Count,
            _ => 0,
        };
        UIShowAwards.Show(gains.Awards.SkipLast(extras));
        if (gains.Message is Msg.CSRspRankSeasonEval)
            UIShowAwards.Show(gains.Awards.TakeLast(extras), prompt: Texts.Get("BP_40"));
        else
            UIShowAwards.Show(gains.Awards.TakeLast(extras), bgive: true);
    }

    /// <summary>Shows gains in the usual popup after a screen with its own animation was closed too early.</summary>
    public static void ShowAfterwards(Gains gains) => Scheduler.Instance.AddSingleTask(() =>
    {
        if (HallState.IsInstanceActive)
            LobbyHost.Ui.Show(gains);
    }, delay: 0);
}
