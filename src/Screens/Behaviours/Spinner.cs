namespace Skirmish.Screens;

/// <summary>Rotates continuously as a loading indicator, even while the battle is paused.</summary>
public sealed class Spinner : Component
{
    /// <summary>Degrees per second, clockwise.</summary>
    public float Speed = 300;

    protected override void OnUpdate() => SceneNode.LocalAngle -= Speed * Clock.UnscaledDeltaTime;
}
