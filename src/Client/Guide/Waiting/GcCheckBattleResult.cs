namespace Skirmish.Client;

public sealed class GcCheckBattleResult : GuideRow<GcCheckBattleResultMeta>
{
    protected override GuideClipRes[] Clips =>
        GameStuff.GameContext is { } battle && battle.GetWinCamp() == GameStuff.HostCamp ? Meta.Win : Meta.Lose;
}
