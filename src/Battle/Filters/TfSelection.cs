namespace Skirmish.Battle;

/// <summary>The source can select the target.</summary>
public sealed class TfSelection : TargetFilterNoParam
{
    protected override bool Check(GameContext context, Entity? source, Entity? target) =>
        source != null && target != null && source.CheckSelection(target);
}
