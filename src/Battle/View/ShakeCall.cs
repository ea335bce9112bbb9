namespace Skirmish.Battle;

/// <summary>The picture shakes, so far and so long.</summary>
public readonly record struct ShakeCall(float Radius, float Seconds)
{
    /// <summary>Where it comes from: further away it is weaker.</summary>
    public Entity? At { get; init; }

    /// <summary>Only the player who steers it feels it.</summary>
    public Entity? For { get; init; }
}
