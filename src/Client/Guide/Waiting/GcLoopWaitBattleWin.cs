namespace Skirmish.Client;

public sealed class GcLoopWaitBattleWin : GuideSequence<GcLoopWaitBattleWinMeta>
{
    protected override GuideClipRes[] Clips => IsDone ? [] : Meta.Clips;

    protected override bool IsDone =>
        GameStuff.GameContext is { Finished: true } battle && battle.GetWinCamp() == GameStuff.HostCamp;
}
