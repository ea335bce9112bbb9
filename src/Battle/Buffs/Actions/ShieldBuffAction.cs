namespace Skirmish.Battle;

/// <summary>Gives the owner a shield that absorbs damage.</summary>
public abstract class ShieldBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : ShieldBuffActionMeta
{
    protected readonly HpShield Shield = new();

    protected override void OnStop()
    {
        if (Shield.Active)
            Owner.Unit?.RemoveSheld(Shield);
    }

    /// <summary>Multiplier for the amounts of the record. Null if the entity whose attribute it depends on is missing.</summary>
    protected long? GetFactor() => HpShield.GetFactor(Meta.AttrSrc, Meta.AttrType, Source, Owner);
}

public class ShieldBuffActionMeta
{
    public EntitySelection AttrSrc;
    public AttrType AttrType;
}
