namespace Skirmish.Battle;

/// <summary>An aura, as far as its circle on the ground shows it.</summary>
public interface IAuras
{
    Entity Entity { get; }
    uint SkinId { get; }
    string AurasEffect { get; }
    long Radius { get; }
    bool IsShown { get; }

    /// <summary>Without it only the camp of the entity sees the circle.</summary>
    bool VisableForEnemy => true;

    /// <summary>From the feet of the entity.</summary>
    Vector2d Offset => Vector2d.Zero;

    /// <summary>Where the aura stays; none when it moves with its entity.</summary>
    Vector2d? Place => null;
}
