namespace Skirmish.Client;

/// <summary>At the end of a battle: shows it to friends, and whoever won it alone.</summary>
public sealed class BattleShare : Component
{
    /// <summary>Onto the noticeboard, where the battle can be watched. Once is enough.</summary>
    public SceneNode ObjShare;

    /// <summary>A card of the winner.</summary>
    public SceneNode ShareNode;

    /// <summary>There is something to be had for the card.</summary>
    public SceneNode ObjShareGold;

    private bool _isShown;

    private static Msg.CSDTPvpPlayerStat? Winner => UIBattlePlayerFinish.HasInstance ? UIBattlePlayerFinish.Instance.Winner : null;

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate() => Refresh();

    // Only the server's battles are kept, and only once they are over.
    private void Refresh()
    {
        var isKept = BattleState.IsNetworkBattle && BattleEndState.IsInstanceActive;
        ObjShare.SetActive(isKept && !_isShown && MomentsMgr.Instance.CanPub);
        ShareNode.SetActive(isKept && Winner != null);
        ObjShareGold.SetActive(ShareMgr.Instance.CanGetShareAward);
    }

    [Control]
    private void OnClickShareBattle()
    {
        var info = GameStuff.GameCreateaInfo!;
        var battle = new Msg.CSNtfPvpStatus { PvpId = info.BattleId, Mode = info.PvpMode, MapId = info.MapConfig.ResId };
        UIPopupPublishState.Pub(battle, () => _isShown = true);
    }

    [Control]
    private void OnClickShare() => UIShare.ShowBattleRoyale(Winner!);
}
