namespace Skirmish.Battle;

/// <summary>Stays near its target. Wanders if the target is on separate ground, where only a hook reaches it.</summary>
public class AiPlayerHook : AiPlayerCommon
{
    private const int MaxItvlMs = 1500;

    protected override void DealWithGameTarget(Entity target)
    {
        if (target.Transform2D.LandId != Entity.Transform2D.LandId)
            Move.RandomMove(FixedMath.Pi, 1000, 2000, -300, 500, true);
        else
            Move.PatrolAround(target, 0, GameTargetRadius, MaxItvlMs - Level * 1000 / MaxAiLevel, Level > 5);
    }
}
