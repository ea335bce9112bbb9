namespace Skirmish.Client;

/// <summary>Somebody whose eyes can follow something.</summary>
public abstract class BaseLookAt : Component
{
    /// <param name="offset">From the node, in units of the world.</param>
    public abstract void LookAt(Vector2 offset);

    public abstract void StopLookAt();
}
