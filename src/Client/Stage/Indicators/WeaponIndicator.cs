namespace Skirmish.Client;

/// <summary>Shows where the player's weapon aims. Whoever shows it updates it in every drawn frame.</summary>
public abstract class WeaponIndicator : Component
{
    // So far a stick of a weapon that aims by itself does not count yet.
    private const float AimingFrom = 0.5f;

    protected Weapon? _weapon;

    /// <summary>Zero while the weapon aims by itself.</summary>
    protected Vector2 _axis;

    /// <summary>The way to let go of the weapon is to give none.</summary>
    public void UpdateWeapon(Weapon? weapon, Vector2 axis)
    {
        _axis = axis;
        if (weapon != _weapon)
        {
            if (_weapon != null)
                OnUninitWeapon();
            _weapon = weapon;
            if (weapon != null)
                OnInitWeapon();
        }
        if (weapon != null)
            OnUpdateWeapon();
    }

    /// <summary>
    /// What a stick says to the weapon: a direction, or for weapons that reach a point, its share of the reach.
    /// </summary>
    /// <param name="dragged">The stick was moved since it was pressed.</param>
    public static Vector2 GetWeaponDirAxis(Weapon weapon, Vector2 stick, bool dragged)
    {
        var manual = weapon.AimMode == WeaponAimMode.Manual;
        if (weapon.CastType != WeaponCastType.Direction)
            return manual || dragged ? stick : Vector2.Zero;
        return manual || stick.Length() >= AimingFrom ? stick.Normalized() : Vector2.Zero;
    }

    protected virtual void OnInitWeapon() { }
    protected virtual void OnUninitWeapon() { }
    protected virtual void OnUpdateWeapon() { }

    /// <summary>At the owner, as high as the weapon shoots.</summary>
    protected void Follow(Weapon weapon) => SceneNode.Position = weapon.Entity.GetCurrentDisplayPos() + weapon.Height;

    /// <summary>Whom the weapon would hit.</summary>
    protected Entity? FindTarget(Weapon weapon) => weapon.FindTarget(new Vector2d(_axis));
}
