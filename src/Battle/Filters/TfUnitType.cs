namespace Skirmish.Battle;

/// <summary>The entity is a unit of one of these kinds.</summary>
[ResMeta(typeof(TfUnitTypeMeta))]
public sealed class TfUnitType : TargetFilter<TfUnitTypeMeta>
{
    protected override bool Check(TfUnitTypeMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.Check(meta.Type, GameCommon.GetEntity(meta.Tgt, source, target));
}

public class TfUnitTypeMeta
{
    public EntitySelection Tgt = EntitySelection.Target;
    public UnitTypeFlag Type = UnitTypeFlag.AllUnit;
}
