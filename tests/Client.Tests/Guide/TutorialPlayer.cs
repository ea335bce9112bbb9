/*
 * Performs the steps that a guide is waiting for through an input simulator, so the same logic
 * drives keyboard or touch. Follow compares these steps with those of the previous frame and lets
 * go of everything when they differ, or a held key or thumb would carry over into the next step.
 */
namespace Skirmish.Client.Tests.Guide;

/// <summary>Simulates a player who follows the instructions of a tutorial.</summary>
internal sealed class TutorialPlayer(InputSimulator input)
{
    private GuideClip[] _steps = [];

    /// <summary>Called once per frame. Returns true when the current step has changed.</summary>
    public bool Follow(Client.Guide? guide)
    {
        // No guide counts as no steps, so the end of a guide also releases the input.
        var steps = guide?.Waiting.ToArray() ?? [];
        var isNew = !steps.SequenceEqual(_steps);
        if (isNew)
            input.ReleaseAll();
        _steps = steps;
        foreach (var step in steps)
            Perform(step);
        return isNew;
    }

    public void ReleaseAll() => input.ReleaseAll();

    private void Perform(GuideClip step)
    {
        switch (step)
        {
            case GcPortraitDialog:
                input.Tap(Display.Size / 2);
                break;
            case GcWaitBtnClick { Target: { } button }:
                input.Tap(Canvas.PixelOf(button));
                break;
            case GcWaitPlayerToPos { Goal: var goal }:
                input.Walk(goal.ToVector2() - GameStuff.HostEntity!.Transform2D.Pos.ToVector2());
                break;
            case GcWaitEntityDestroy { Left: var targets } when targets.FirstOrDefault() is { } target:
                input.Shoot(target);
                break;
            case GcWaitSkillBtnClick { Button: { } button }:
                // Skills are aimed at the first entity of another camp that has a unit; First
                // throws if there is none.
                var enemies = GameStuff.GameContext!.EntityMgr.EntityList.Where(entity => entity.CampId != GameStuff.HostCamp);
                input.Cast(button, enemies.First(entity => entity.Unit != null));
                break;
            case GcWaitBattleEnd when GameStuff.GameContext is { Started: true, Finished: false } battle:
                battle.SendFinishSignal();
                break;
        }
    }
}
