namespace Skirmish.Battle;

/// <content>Automatic attacks.</content>
public partial class ComWeaponCtrl
{
    private int _checkTargetItvlMs;
    private int _lastCheckTargetFrame;

    public bool EnableAutoAttack { get; private set; }
    public PoolObjectHandle<ComGameUnit> AutoAtkTarget { get; set; }

    /// <summary>The target and the search interval are also set if <paramref name="enable"/> does not change.</summary>
    public void SetAutoAttack(bool enable, ComGameUnit? target, int itvlMs)
    {
        _checkTargetItvlMs = itvlMs;
        AutoAtkTarget = target;
        if (EnableAutoAttack == enable)
            return;

        EnableAutoAttack = enable;
        if (enable || CurrentWeapon == null)
            return;

        CurrentWeapon.Axis = _weaponDir;
        CurrentWeapon.IsPressed = false;
    }

    private void ResetAutoAttack()
    {
        EnableAutoAttack = false;
        AutoAtkTarget = default;
        _lastCheckTargetFrame = 0;
        _checkTargetItvlMs = 0;
    }

    // When a target is found, the button is pressed, and stays pressed while the weapon has a target.
    private void UpdateAutoAttack(Weapon weapon)
    {
        if (weapon.IsAttacking)
        {
            if (weapon.CurrentTarget == null)
                weapon.IsPressed = false;

            return;
        }

        if (AutoAtkTarget.Value is { IsAlive: true } target && IsInAttackRange(weapon, target, out var axis))
        {
            weapon.Axis = axis;
            weapon.IsPressed = true;
            return;
        }

        if (FrameSynchr.MsSince(_lastCheckTargetFrame) <= _checkTargetItvlMs)
        {
            weapon.IsPressed = false;
            return;
        }

        _lastCheckTargetFrame = FrameSynchr.CurrentFrame;
        var found = weapon.CanFindTarget;
        if (found)
            weapon.Axis = Vector2d.Zero;

        weapon.IsPressed = found;
    }

    private bool IsInAttackRange(Weapon weapon, ComGameUnit target, out Vector2d axis)
    {
        var offset = target.Entity.Transform2D.Pos - Entity.Transform2D.Pos;
        var distance = weapon.CastDistance;
        axis = offset.FixDiv(distance);
        var maxDistance = Math.Max(distance + FixedMath.One, distance * 6 / 5);
        return offset.SqrMagnitude() < FixedMath.FixSquare(maxDistance) && weapon.CanAttakTargetAtCurrentPos(target.Entity);
    }
}
