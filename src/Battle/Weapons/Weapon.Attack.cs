namespace Skirmish.Battle;

/// <content>Aiming and the burst of single attacks.</content>
public partial class Weapon
{
    public bool IsAiming { get; private set; }
    public bool IsAttacking { get; private set; }

    /// <summary>Milliseconds since the burst began, 0 without one.</summary>
    public int AtkTimeMs => throw new NotSupportedException("Weapon.AtkTimeMs");
    public virtual Vector2d CurAtkDir => throw new NotSupportedException("Weapon.CurAtkDir");
    public virtual int TrickCount => 1;
    public virtual int CurrentTrickIndex { get; private set; }
    public virtual int TrickAnimIndex => CurrentTrickIndex;

    protected virtual void OnStartAim()
    {
    }

    protected virtual void OnEndAim()
    {
    }

    protected virtual void UpdateAim() => throw new NotSupportedException("Weapon.UpdateAim");
    protected virtual void UpdateAttack() => throw new NotSupportedException("Weapon.UpdateAttack");

    protected virtual void OnStartAttack()
    {
    }

    protected virtual void OnEndAttack()
    {
    }

    protected virtual void ShowAtkEffect() => throw new NotSupportedException("Weapon.ShowAtkEffect");

    protected virtual void OnStartOneAttack()
    {
    }

    protected virtual void UpdateOneAttack()
    {
    }

    protected virtual void OnEndOneAttack()
    {
    }

    protected virtual void UpdateOneShot()
    {
    }
}
