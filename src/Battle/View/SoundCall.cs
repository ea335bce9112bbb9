namespace Skirmish.Battle;

/// <summary>One sound: at an entity when <see cref="On"/> is set, else at <see cref="Pos"/>.</summary>
public readonly record struct SoundCall(string? Path, uint SkinId)
{
    public Entity? On { get; init; }
    public Vector2d Pos { get; init; }

    /// <summary>Whose sound it is: other camps hear it only where they have sight.</summary>
    public Entity? By { get; init; }

    /// <summary>Has no place, but is heard wherever the player listens.</summary>
    public bool Everywhere { get; init; }

    /// <summary>Heard only by the player who steers the entity.</summary>
    public bool ForHost { get; init; }
    public bool Loop { get; init; }
    public float Volume { get; init; } = 1;
}
