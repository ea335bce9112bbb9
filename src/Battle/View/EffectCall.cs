namespace Skirmish.Battle;

/// <summary>A visual effect: attached to an entity if <see cref="On"/> is set, otherwise placed at <see cref="Pos"/>.</summary>
public readonly record struct EffectCall(string? Path, uint SkinId, float Seconds)
{
    public Entity? On { get; init; }
    public Vector2d Pos { get; init; }
    public long Height { get; init; }
    public long Scale { get; init; } = FixedMath.One;

    /// <summary>Zero if the effect has no direction.</summary>
    public Vector2d Dir { get; init; }
    public DirMode DirMode { get; init; } = DirMode.Rotate;

    /// <summary>Skips the effect if its position is off-screen.</summary>
    public bool Clip { get; init; }

    /// <summary>The entity that causes the effect. Its team determines the colour, and other teams need vision to see the effect.</summary>
    public Entity? By { get; init; }

    /// <summary>The effect belongs to the current attack animation of <see cref="By"/>, and is played at the same speed.</summary>
    public bool WithAttackAnim { get; init; }

    /// <summary>The only team that sees the effect. 0 for all.</summary>
    public uint Camp { get; init; }
}
