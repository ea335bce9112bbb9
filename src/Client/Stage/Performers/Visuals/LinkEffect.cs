namespace Skirmish.Client;

/// <summary>Draws lines between two nodes, which may move.</summary>
public sealed class LinkEffect : Component
{
    public LineRenderer[] Links = [];

    /// <summary>If null, the offset is a position in the world.</summary>
    [Optional] public SceneNode? TargetNode;
    public Vector3 TargetOffset;

    public void SetTarget(SceneNode? node, Vector3 offset) => (TargetNode, TargetOffset) = (node, offset);

    /// <summary>Draws the line to the head of the target. Null hides it.</summary>
    public void Show(Entity? target)
    {
        SceneNode.SetActive(target != null);
        if (target?.Performer is { } performer)
            SetTarget(performer.RootNode, new(0, performer.Height, 0));
    }

    protected override void OnLateUpdate()
    {
        var end = TargetNode ? TargetNode.Position + TargetOffset : TargetOffset;
        foreach (var link in Links)
            link.SetPoints([SceneNode.Position, end]);
    }
}
