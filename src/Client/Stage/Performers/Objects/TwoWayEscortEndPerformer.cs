namespace Skirmish.Client;

/// <summary>The goal that a side defends against the bomb.</summary>
public sealed class TwoWayEscortEndPerformer : EntityPerformer
{
    public float Height = 2;
    public SceneNode Root;

    /// <summary>Called by the model's clips.</summary>
    public void Shake() => Root.ShakePosition(2, new(0.1f, 0.1f, 0));

    // The node may be hidden since the end of the previous battle, because the model is pooled.
    protected override void OnInitialize() => Root.SetActive(true);
}
