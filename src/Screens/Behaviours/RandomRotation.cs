namespace Skirmish.Screens;

/// <summary>Sets a random rotation each time the node is activated.</summary>
public sealed class RandomRotation : Component
{
    protected override void OnEnable() => SceneNode.LocalAngle = Random.Shared.Next(360);
}
