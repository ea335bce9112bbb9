namespace Skirmish.Battle;

/// <summary>The target belongs to no camp.</summary>
public sealed class TfMidCamp : TargetFilterNoParam
{
    protected override bool Check(GameContext context, Entity? source, Entity? target) => target is { CampId: 0 };
}
