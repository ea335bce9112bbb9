namespace Skirmish.Battle;

/// <summary>Checks if a component of the entity is enabled.</summary>
[ResMeta(typeof(FnCheckComEnableMeta))]
public sealed class FnCheckComEnable : ConditionFunction<FnCheckComEnableMeta>
{
    protected override bool? Evaluate(FnCheckComEnableMeta meta, GameContext context, Entity? executor, Entity? target) =>
        GameCommon.GetEntity(meta.TargetType, executor, target)?.GetComponent(meta.ComType)?.Enabled;
}

public class FnCheckComEnableMeta : ConditionFunctionMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    [TypeSelector(typeof(ComBase))] public string ComType = "";

    /// <summary>Unused. Only kept because existing records contain it.</summary>
    public bool State;
}
