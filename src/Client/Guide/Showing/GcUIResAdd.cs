namespace Skirmish.Client;

public sealed class GcUIResAdd : GuideAction<GcUIResAddMeta>
{
    protected override void Act()
    {
        var node = GuideTarget.Find(Guide, Meta.NodeId, Meta.GoPath);
        if (!node)
            return;
        var position = Vector3.Transform(Meta.Offset, node.ToWorld);
        var parent = node;
        for (var i = 0; i < Meta.ParentDepth && parent.Parent; i++)
            parent = parent.Parent;
        if (Guide.AddArtRes(Meta.Id, Meta.Path, parent, default) is { } picture)
            picture.Position = position;
    }
}
