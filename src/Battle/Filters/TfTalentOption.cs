namespace Skirmish.Battle;

/// <summary>The entity has chosen this option at this talent level.</summary>
[ResMeta(typeof(TfTalentOptionMeta))]
public sealed class TfTalentOption : EntityFilter<TfTalentOptionMeta>
{
    protected override bool Check(TfTalentOptionMeta meta, Entity entity) =>
        entity.Talent?.CheckChoice(meta.Lvl, meta.Opt) == true;
}

public class TfTalentOptionMeta : EntityFilterMeta
{
    public int Lvl = 1;
    public int Opt;

    public TfTalentOptionMeta() => Ent = EntitySelection.ExecuterOwner;
}
