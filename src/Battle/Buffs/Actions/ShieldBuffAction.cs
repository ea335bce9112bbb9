namespace Skirmish.Battle;

/// <summary>Holds a shield in front of the owner's hit points.</summary>
public abstract class ShieldBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : ShieldBuffActionMeta
{
    protected readonly HpShield Shield = new();

    protected override void OnStop()
    {
        if (Shield.Active)
            Owner.Unit?.RemoveSheld(Shield);
    }

    /// <summary>What the amounts of the record are multiplied by; none when the entity that says so is missing.</summary>
    protected long? GetFactor() => HpShield.GetFactor(Meta.AttrSrc, Meta.AttrType, Source, Owner);
}

public class ShieldBuffActionMeta
{
    public EntitySelection AttrSrc;
    public AttrType AttrType;
}
