using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle as a spectator sees it.</summary>
public sealed class SpectatorView : BattlePage
{
    protected override bool HasPlayers => true;

    protected override void ChangeMap(GameCreateInfo info)
    {
        (info.IsReplay, info.CanCtrl, info.GameTimeSec) = (true, false, 180);
        info.PlayerDatas[0].IsComputer = true;
    }

    protected override void Arrange()
    {
        GameWorld.Instance.GameCamera.RemoveLockTarget(this);
        UIBattle.Instance.SceneNode.SetActive(true);

        // There is no lobby to return to.
        BattleState.LeaveBattleDelg = GameWorld.Instance.StopGame;
    }

    protected override void OnDestroy()
    {
        BattleState.LeaveBattleDelg = null;
        base.OnDestroy();
    }
}
