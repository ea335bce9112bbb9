namespace Skirmish.Battle;

/// <summary>Source and target are the same entity, or both are missing.</summary>
public sealed class TfEntityEqual : TargetFilterNoParam
{
    protected override bool Check(GameContext context, Entity? source, Entity? target) => source == target;
}
