namespace Skirmish.Screens;

/// <summary>Lies another way round whenever it appears.</summary>
public sealed class RandomRotation : Component
{
    protected override void OnEnable() => SceneNode.LocalAngle = Random.Shared.Next(360);
}
