namespace Skirmish.Screens;

/// <summary>Turns as long as something is going on, also while a battle stands still.</summary>
public sealed class Spinner : Component
{
    /// <summary>Degrees a second, clockwise.</summary>
    public float Speed = 300;

    protected override void OnUpdate() => SceneNode.LocalAngle -= Speed * Clock.UnscaledStep;
}
