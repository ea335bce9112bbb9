namespace Skirmish.Battle;

/// <summary>The target has reached its maximum level, or has no levels.</summary>
public sealed class TfMaxLevel : TargetFilterNoParam
{
    protected override bool Check(GameContext context, Entity? source, Entity? target) =>
        target != null && (target.Upgrade is not { } levels || levels.Level >= levels.MaxLevel);
}
