namespace Skirmish.Client;

/// <summary>A player in the list of players to invite.</summary>
public sealed class UIPlayerInviteItem : Component, IScrollViewFillItem
{
    public PlayerView Player;

    /// <summary>Shown while the player can be invited.</summary>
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
        InviteBtn.SetActive(_player != null && CanInvite(_player));

    public static bool CanInvite(PlayerInfo player) => player.CanInvite && !Self.TeamInfo.PlayerIdList.Contains(player.UserId);

    public static void Invite(PlayerInfo player)
    {
        // Does not check whether the team is full: a member may be leaving, so the server decides.
        if (!Self.MatchingInfo.IsMathcing
            && !Self.TeamInfo.ReqInvite(player.UserId, () => UIPopupTips.Show(GetInvitedText(player))))
            UIPopupTips.ShowLocalized("InviteFrequent");
    }

    // Says so if the invited player cannot join yet, because they have not unlocked the league.
    private static string GetInvitedText(PlayerInfo player)
    {
        var unlocks = UnlockManager.Instance;
        var requiredLevel = unlocks.GetUnlockDataValue(UnlockFunction.RankingMatch);
        return Self.TeamInfo.Mode == Msg.PVPMODE.ModeRank && player.IsRealPlayerOnline
            && unlocks.GetUnlockDataType(UnlockFunction.RankingMatch) == eUnlockLimitType.PlayerLv && player.Level < requiredLevel
            ? Texts.Get("InviteTooEarly", Markup.Literal(player.UserName), requiredLevel)
            : Texts.Get("AlreayInvite");
    }

    [Control]
    private void OnClickInvite()
    {
        if (_player != null)
            Invite(_player);
    }
}
