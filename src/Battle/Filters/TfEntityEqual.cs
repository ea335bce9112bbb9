namespace Skirmish.Battle;

/// <summary>Source and target are the same; two missing ones are, too.</summary>
public sealed class TfEntityEqual : TargetFilterNoParam
{
    protected override bool Check(GameContext context, Entity? source, Entity? target) => source == target;
}
