namespace Skirmish.Client;

/// <summary>Base class of models whose eyes can follow a target.</summary>
public abstract class BaseLookAt : Component
{
    /// <param name="offset">Relative to the node, in world units.</param>
    public abstract void LookAt(Vector2 offset);

    public abstract void StopLookAt();
}
