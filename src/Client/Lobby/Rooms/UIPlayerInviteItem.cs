namespace Skirmish.Client;

/// <summary>Somebody who can be invited into the team.</summary>
public sealed class UIPlayerInviteItem : Component, IScrollViewFillItem
{
    public PlayerView Player;

    /// <summary>Shown while he can come.</summary>
    public SceneNode InviteBtn;

    private PlayerInfo? _player;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    void IScrollViewFillItem.SetFillParam(object? p, int idx)
    {
        _player = p as PlayerInfo;
        if (_player != null)
            Player.Show(_player);
        OnLateUpdate();
    }

    protected override void OnLateUpdate() =>
        InviteBtn.SetActive(_player != null && CanCome(_player));

    public static bool CanCome(PlayerInfo player) => player.CanInvite && !Self.TeamInfo.PlayerIdList.Contains(player.UserId);

    public static void Invite(PlayerInfo player)
    {
        // In a full team there may still be somebody who makes room for him: the server knows.
        if (!Self.MatchingInfo.IsMathcing
            && !Self.TeamInfo.ReqInvite(player.UserId, () => UIPopupTips.Show(AnswerFor(player))))
            UIPopupTips.ShowLocalized("InviteFrequent");
    }

    // Nobody hears of the league before it opens to him.
    private static string AnswerFor(PlayerInfo player)
    {
        var opens = UnlockManager.Instance.GetUnlockDataValue(UnlockFunction.RankingMatch);
        return Self.TeamInfo.Mode == Msg.PVPMODE.ModeRank && player.IsRealPlayerOnline && player.Level < opens
            ? Texts.Get("InviteTooEarly", Markup.Literal(player.UserName), opens)
            : Texts.Get("AlreayInvite");
    }

    [Control]
    private void OnClickInvite()
    {
        if (_player != null)
            Invite(_player);
    }
}
