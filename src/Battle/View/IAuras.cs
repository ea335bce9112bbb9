namespace Skirmish.Battle;

/// <summary>An aura, as displayed by a circle on the ground.</summary>
public interface IAuras
{
    Entity Entity { get; }
    uint SkinId { get; }
    string AurasEffect { get; }
    long Radius { get; }
    bool IsShown { get; }

    /// <summary>If false, only the team of the entity sees the circle.</summary>
    bool VisableForEnemy => true;

    /// <summary>Relative to the entity's position on the ground.</summary>
    Vector2d Offset => Vector2d.Zero;

    /// <summary>The fixed position of the aura. Null if it moves with its entity.</summary>
    Vector2d? FixedPos => null;
}
