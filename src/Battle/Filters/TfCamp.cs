namespace Skirmish.Battle;

/// <summary>The target is a friend, an enemy or one of the own, as the source sees it.</summary>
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
