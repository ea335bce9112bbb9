namespace Skirmish.Battle;

/// <summary>The target has this relation to the source: enemy, friend or self.</summary>
[ResMeta(typeof(TfCampMeta))]
public sealed class TfCamp : TargetFilter<TfCampMeta>
{
    protected override bool Check(TfCampMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.Check(meta.Camp, source, target);
}

public class TfCampMeta
{
    public CampTypeMask Camp;
}
