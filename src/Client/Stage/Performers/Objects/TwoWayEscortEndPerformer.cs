namespace Skirmish.Client;

/// <summary>Where a camp must not let the bomb come.</summary>
public sealed class TwoWayEscortEndPerformer : EntityPerformer
{
    public float Height = 2;
    public SceneNode Root;

    /// <summary>For clips of the model.</summary>
    public void Shake() => Root.ShakePosition(2, new(0.1f, 0.1f, 0));

    // The last battle may have ended with it.
    protected override void OnInitialize() => Root.SetActive(true);
}
