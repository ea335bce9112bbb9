namespace Skirmish.Client;

/// <summary>Base class of indicators for the aim of the local player's weapon. Has to be updated every frame.</summary>
public abstract class WeaponIndicator : Component
{
    // Minimum length of the stick's axis. Below it, weapons with automatic aim keep their target.
    private const float MinAimLength = 0.5f;

    protected Weapon? _weapon;

    /// <summary>Zero if the weapon aims automatically.</summary>
    protected Vector2 _axis;

    /// <summary>Null releases the weapon.</summary>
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

    /// <summary>Converts the stick's axis to the weapon's aim: a direction, or a position relative to the range.</summary>
    /// <param name="dragged">True if the stick was moved since it was pressed.</param>
    public static Vector2 GetWeaponDirAxis(Weapon weapon, Vector2 stick, bool dragged)
    {
        var manual = weapon.AimMode == WeaponAimMode.Manual;
        if (weapon.CastType != WeaponCastType.Direction)
            return manual || dragged ? stick : Vector2.Zero;
        return manual || stick.Length() >= MinAimLength ? stick.Normalized() : Vector2.Zero;
    }

    protected virtual void OnInitWeapon() { }
    protected virtual void OnUninitWeapon() { }
    protected virtual void OnUpdateWeapon() { }

    /// <summary>Moves the indicator to the owner's position, at the height of the weapon.</summary>
    protected void Follow(Weapon weapon) => SceneNode.Position = weapon.Entity.GetCurrentDisplayPos() + weapon.Height;
}
