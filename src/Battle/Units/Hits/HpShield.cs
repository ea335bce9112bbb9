namespace Skirmish.Battle;

/// <summary>A shield that absorbs damage before the unit loses hit points. Its creator is responsible for removing it.</summary>
public sealed class HpShield : LinkNode<HpShield>
{
    public bool Active;
    public long Val;
    public Action? UseOutCallback;

    /// <summary>
    /// Returns the attribute by which the shield's strength is multiplied. 1.0 if no entity is selected, and null if the selected entity
    /// does not exist.
    /// </summary>
    public static long? GetFactor(EntitySelection attrSource, AttrType type, Entity? executor, Entity? target) =>
        attrSource == EntitySelection.None
            ? FixedMath.One
            : GameCommon.GetEntity(attrSource, executor, target)?.Attr.GetAttrValue(type);

    public void NotifyUseOut() => UseOutCallback.Raise();
}
