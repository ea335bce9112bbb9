namespace Skirmish.Client;

public sealed class GcCheckBattleResult : GuideSequence<GcCheckBattleResultMeta>
{
    protected override GuideClipRes[] Clips =>
        GameStuff.GameContext is { } battle && battle.GetWinCamp() == GameStuff.HostCamp ? Meta.Win : Meta.Lose;
}
