namespace Skirmish.Battle;

/// <summary>The attributes of one entity, created when they are first changed.</summary>
public class EntityAttr(Entity owner)
{
    public Entity Owner { get; } = owner;

    /// <summary>Never none when <paramref name="create"/> is set and the type is one.</summary>
    public BaseAttr? GetAttr(AttrType t, bool create) => throw new NotSupportedException("EntityAttr.GetAttr");

    /// <summary>Sets the base value and answers the attribute.</summary>
    public BaseAttr InitAttrAttr(AttrType t, long baseValue) => throw new NotSupportedException("EntityAttr.InitAttrAttr");

    /// <summary>The configured default for an attribute that was never changed.</summary>
    public long GetAttrValue(AttrType t) => throw new NotSupportedException("EntityAttr.GetAttrValue");
    public long GetAttrParamValue(AttrType t, AttrParam param) => throw new NotSupportedException("EntityAttr.GetAttrParamValue");

    /// <summary>The value as a multiple of its base.</summary>
    public long GetAttrRelativeValue(AttrType t) => throw new NotSupportedException("EntityAttr.GetAttrRelativeValue");

    /// <summary>The value as a share of its range attribute.</summary>
    public long GetAttrRatio(AttrType t) => throw new NotSupportedException("EntityAttr.GetAttrRatio");
    public void ChangeAttr(AttrType t, AttrParam param, long chg, Entity? causer, bool inv) => throw new NotSupportedException("EntityAttr.ChangeAttr");
    public void Reset() => throw new NotSupportedException("EntityAttr.Reset");

    public static AttrStrategy GetAttrStrategy(AttrType t) => throw new NotSupportedException("EntityAttr.GetAttrStrategy");
    public static long GetAttrDefaultValue(AttrType t) => throw new NotSupportedException("EntityAttr.GetAttrDefaultValue");
}
