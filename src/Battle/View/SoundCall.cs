namespace Skirmish.Battle;

/// <summary>A sound: played at an entity if <see cref="On"/> is set, otherwise at <see cref="Pos"/>.</summary>
public readonly record struct SoundCall(string? Path, uint SkinId)
{
    public Entity? On { get; init; }
    public Vector2d Pos { get; init; }

    /// <summary>The entity that causes the sound. Other teams need vision to hear it.</summary>
    public Entity? By { get; init; }

    /// <summary>Only played if the viewer's team can see the cell of <see cref="On"/>, which may be in a bush.</summary>
    public bool NeedsSight { get; init; }

    /// <summary>The sound has no position, and is equally loud everywhere.</summary>
    public bool Everywhere { get; init; }

    /// <summary>Only played for the player who controls the entity.</summary>
    public bool ForHost { get; init; }
    public bool Loop { get; init; }
    public float Volume { get; init; } = 1;
}
