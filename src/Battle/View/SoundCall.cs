namespace Skirmish.Battle;

/// <summary>One sound: at an entity when <see cref="On"/> is set, else at <see cref="Pos"/>.</summary>
public readonly record struct SoundCall(string? Path, uint SkinId)
{
    public Entity? On { get; init; }
    public Vector2d Pos { get; init; }
    public bool Loop { get; init; }
    public float Volume { get; init; } = 1;
}
