namespace Skirmish.Battle;

/// <summary>Compares the time since the entity was created. 0 if the entity is missing.</summary>
[ResMeta(typeof(TfLifeTimeMeta))]
public sealed class TfLifeTime : TargetFilter<TfLifeTimeMeta>
{
    protected override bool Check(TfLifeTimeMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.Check(meta.Co, GameCommon.GetEntity(meta.Ent, source, target)?.LifeTimeMs ?? 0, meta.TimeMs);
}

public class TfLifeTimeMeta
{
    public EntitySelection Ent = EntitySelection.Target;
    public ComparisonOperator Co = ComparisonOperator.Greater;
    public int TimeMs = 1000;
}
