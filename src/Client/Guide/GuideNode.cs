namespace Skirmish.Client;

/// <summary>
/// Marks something on a screen for a guide, which finds it by these two numbers as long as it can be seen. The number 0
/// lets a guide begin that waits for it.
/// </summary>
[AddedFor("GuideId", "SubId")]
public sealed class GuideNode : Component
{
    private static readonly Dictionary<(uint Guide, uint Sub), GuideNode> Shown = [];

    public uint GuideId;
    public uint SubId;

    public static SceneNode? Find(uint guideId, uint subId) =>
        Shown.TryGetValue((guideId, subId), out var node) ? node.SceneNode : null;

    protected override void OnEnable() => Shown[(GuideId, SubId)] = this;

    protected override void OnDisable()
    {
        if (Shown.GetValueOrDefault((GuideId, SubId)) == this)
            Shown.Remove((GuideId, SubId));
    }
}
