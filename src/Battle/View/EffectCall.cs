namespace Skirmish.Battle;

/// <summary>One effect: attached to an entity when <see cref="On"/> is set, else placed at <see cref="Pos"/>.</summary>
public readonly record struct EffectCall(string? Path, uint SkinId, float Seconds)
{
    public Entity? On { get; init; }
    public Vector2d Pos { get; init; }
    public long Height { get; init; }
    public long Scale { get; init; } = FixedMath.One;

    /// <summary>Zero when the effect has no direction.</summary>
    public Vector2d Dir { get; init; }
    public DirMode DirMode { get; init; } = DirMode.Rotate;

    /// <summary>Left out while the place is outside the picture.</summary>
    public bool Clip { get; init; }

    /// <summary>Whose effect it is: it takes the colour of that camp, and others see it only where they have sight.</summary>
    public Entity? By { get; init; }

    /// <summary>It belongs to the attack that <see cref="By"/> shows just now, and is as fast as the arm.</summary>
    public bool WithArm { get; init; }

    /// <summary>The only camp that sees it; 0 for all.</summary>
    public uint Camp { get; init; }
}
