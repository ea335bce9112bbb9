namespace Skirmish.Client;

/// <summary>Lines from the node to another one, wherever both go.</summary>
public sealed class LinkEffect : Component
{
    public LineRenderer[] Links = [];

    /// <summary>Without one the offset is a place in the world.</summary>
    [Optional] public SceneNode? TargetNode;
    public Vector3 TargetOffset;

    public void SetTarget(SceneNode? node, Vector3 offset) => (TargetNode, TargetOffset) = (node, offset);

    /// <summary>Leads to the head of the target; without one there is no line.</summary>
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
