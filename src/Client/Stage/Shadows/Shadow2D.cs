namespace Skirmish.Client;

/// <summary>A shadow on the ground.</summary>
public abstract class Shadow2D : Component
{
    /// <summary>Moved since it was cast.</summary>
    public bool Dirty { get => SceneNode.Moved; set => SceneNode.Moved = value; }

    public abstract void UpdateShadow(Light2D light);
}
