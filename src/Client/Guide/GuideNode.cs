namespace Skirmish.Client;

/// <summary>
/// Marks a node so that guides can find it by these two numbers while it is visible. A node with the <c>SubId</c> 0 triggers guides
/// that wait for it.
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
