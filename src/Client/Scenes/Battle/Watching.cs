using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle as somebody sees it who only watches.</summary>
public sealed class Watching : BattlePage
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

        // There is nowhere to go from a page.
        BattleState.LeaveBattleDelg = GameWorld.Instance.StopGame;
    }

    protected override void OnDestroy()
    {
        BattleState.LeaveBattleDelg = null;
        base.OnDestroy();
    }
}
