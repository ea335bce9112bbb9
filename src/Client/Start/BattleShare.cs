namespace Skirmish.Client;

/// <summary>The buttons for sharing a finished battle, and a card of its winner.</summary>
public sealed class BattleShare : Component
{
    /// <summary>Publishes the battle's replay as a post. Hidden once that is done.</summary>
    public SceneNode ObjShare;

    /// <summary>Shares a card of the winner. Only shown if a single player has won.</summary>
    public SceneNode ShareNode;

    /// <summary>Shown if sharing the card still earns a reward.</summary>
    public SceneNode ObjShareGold;

    private bool _isPublished;

    private static Msg.CSDTPvpPlayerStat? Winner => UIBattlePlayerFinish.HasInstance ? UIBattlePlayerFinish.Instance.Winner : null;

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate() => Refresh();

    // Only battles on a server have a replay, and only after they have ended.
    private void Refresh()
    {
        var hasReplay = BattleState.IsNetworkBattle && BattleEndState.IsInstanceActive;
        ObjShare.SetActive(hasReplay && !_isPublished && MomentsMgr.Instance.CanPub);
        ShareNode.SetActive(hasReplay && Winner != null);
        ObjShareGold.SetActive(ShareMgr.Instance.CanGetShareAward);
    }

    [Control]
    private void OnClickShareBattle()
    {
        var info = GameStuff.GameCreateaInfo!;
        var battle = new Msg.CSNtfPvpStatus { PvpId = info.BattleId, Mode = info.PvpMode, MapId = info.MapConfig.ResId };
        UIPopupPublishState.Pub(battle, () => _isPublished = true);
    }

    [Control]
    private void OnClickShare() => UIShare.ShowBattleRoyale(Winner!);
}
