namespace Skirmish.Battle;

/// <summary>Takes damage before the hit points do. Whoever made it owns it.</summary>
public sealed class HpShield : LinkNode<HpShield>
{
    public bool Active;
    public long Val;
    public Action? UseOutCallback;

    /// <summary>
    /// The attribute of the selected entity that a shield's strength is multiplied by: 1.0 when none is selected, nothing
    /// when the selected one is missing.
    /// </summary>
    public static long? GetFactor(EntitySelection attrSource, AttrType type, Entity? executor, Entity? target) =>
        attrSource == EntitySelection.None
            ? FixedMath.One
            : GameCommon.GetEntity(attrSource, executor, target)?.Attr.GetAttrValue(type);

    public void NotifyUseOut() => UseOutCallback.Raise();
}
