namespace Skirmish.Client.Tests.Guide;

/// <summary>Simulates a player who follows the instructions of a tutorial.</summary>
internal sealed class TutorialPlayer(InputSimulator hands)
{
    private GuideClip[] _steps = [];

    /// <summary>Called once per frame. Returns true when the current step has changed.</summary>
    public bool Follow(Client.Guide? guide)
    {
        var steps = guide?.Waiting.ToArray() ?? [];
        var isNew = !steps.SequenceEqual(_steps);
        if (isNew)
            hands.LetGo();
        _steps = steps;
        foreach (var step in steps)
            Heed(step);
        return isNew;
    }

    public void LetGo() => hands.LetGo();

    private void Heed(GuideClip step)
    {
        switch (step)
        {
            case GcPortraitDialog:
                hands.Tap(Display.Size / 2);
                break;
            case GcWaitBtnClick { Target: { } button }:
                hands.Tap(Canvas.PixelOf(button));
                break;
            case GcWaitPlayerToPos { Goal: var goal }:
                hands.Walk(goal.ToVector2() - GameStuff.HostEntity!.Transform2D.Pos.ToVector2());
                break;
            case GcWaitEntityDestroy { Left: var pegs } when pegs.FirstOrDefault() is { } peg:
                hands.Shoot(peg);
                break;
            case GcWaitSkillBtnClick { Button: { } button }:
                hands.Cast(button, GameStuff.GameContext!.EntityMgr.EntityList.First(entity => entity.CampId != GameStuff.HostCamp && entity.Unit != null));
                break;
            case GcWaitBattleEnd when GameStuff.GameContext is { Started: true, Finished: false } battle:
                battle.SendFinishSignal();
                break;
        }
    }
}
