/*
 * Throws the target through the context, then shows a floating text on it. PushFunction has
 * filtered out targets that cannot be pushed.
 */
namespace Skirmish.Battle;

/// <summary>Throws the target into the air and away from the executor.</summary>
[ResMeta(typeof(FnHitFlyMeta))]
public sealed class FnHitFly : PushFunction<FnHitFlyMeta>
{
    protected override void Push(FnHitFlyMeta meta, GameContext context, Entity executor, Entity target)
    {
        context.Throw(target, meta.FlyHeight, GetPushDirection(executor, target).FixMul(meta.HitDistance));
        BattleHost.View.Text(TextKind.OwnState, "StateFloatText_HitFly", target, 0);
    }
}

public class FnHitFlyMeta
{
    public long FlyHeight = 3_000_000;
    /// <summary>
    /// With the default 0 the offset is zero, so the throw is purely vertical.
    /// </summary>
    public long HitDistance;
}
