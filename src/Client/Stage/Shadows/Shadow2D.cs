namespace Skirmish.Client;

/// <summary>Base class of shadows on the ground.</summary>
public abstract class Shadow2D : Component
{
    /// <summary>True if the object has moved since the last update of its shadow.</summary>
    public bool Dirty { get => SceneNode.Moved; set => SceneNode.Moved = value; }

    public abstract void UpdateShadow(Light2D light);
}
