namespace Skirmish.Battle;

/// <content>The magazine.</content>
public partial class Weapon
{
    /// <summary>0 for a weapon without magazine.</summary>
    public virtual int ItemCountPerClip => AttrModifies[(int)WeaponAttrType.ClipCount].IntValue;
    public int LeftItemCount { get; private set; }
    public bool IsReloading => ItemCountPerClip >= 1 && LeftItemCount == 0;
    public long ReloadProgress => throw new NotSupportedException("Weapon.ReloadProgress");

    public virtual void ReloadClip() => throw new NotSupportedException("Weapon.ReloadClip");
    public virtual void ReloadClipImmediately() => throw new NotSupportedException("Weapon.ReloadClipImmediately");
    protected virtual void Consume() => throw new NotSupportedException("Weapon.Consume");
}
