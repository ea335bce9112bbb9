namespace Skirmish.Battle;

/// <summary>Is a component of the entity at work?</summary>
[ResMeta(typeof(FnCheckComEnableMeta))]
public sealed class FnCheckComEnable : ConditionFunction<FnCheckComEnableMeta>
{
    protected override bool? Holds(FnCheckComEnableMeta meta, GameContext context, Entity? executor, Entity? target) =>
        GameCommon.GetEntity(meta.TargetType, executor, target)?.GetComponent(meta.ComType)?.Enabled;
}

public class FnCheckComEnableMeta : ConditionFunctionMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    [TypeSelector(typeof(ComBase))] public string ComType = "";

    /// <summary>Kept for stored records; it decides nothing.</summary>
    public bool State;
}
