namespace Skirmish.Battle;

/// <summary>Changes an attribute of the owner while the buff lasts.</summary>
public abstract class AttrBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : AttrBuffActionMeta
{
    // Only negative buffs count as a slow.
    public override BuffActionFlag Flag => Meta.AttrType == AttrType.MoveSpeed && Buff.Res.BuffType == BuffType.Negative
        ? BuffActionFlag.Ctrl | BuffActionFlag.MoveLimit | BuffActionFlag.SlowDown
        : 0;

    protected void Apply(long val) => Owner.Attr.ChangeAttr(Meta.AttrType, Meta.ChangeParam, val, Source, false);
    protected void Revert(long val) => Owner.Attr.ChangeAttr(Meta.AttrType, Meta.ChangeParam, val, Source, true);
}

public class AttrBuffActionMeta
{
    public AttrType AttrType;
    public AttrParam ChangeParam;
}
