namespace Skirmish.Battle;

/// <summary>Shakes the camera, with a given radius and duration.</summary>
public readonly record struct ShakeCall(float Radius, float Seconds)
{
    /// <summary>The origin. The effect decreases with the distance.</summary>
    public Entity? At { get; init; }

    /// <summary>Only affects the player who controls this entity.</summary>
    public Entity? For { get; init; }
}
