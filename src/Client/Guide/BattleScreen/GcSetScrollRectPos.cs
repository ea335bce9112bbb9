/*
 * Moves the content of a scroll view so that an item comes to a set position.
 */
namespace Skirmish.Client;

public sealed class GcSetScrollRectPos : GuideAction<GcSetScrollRectPosMeta>
{
    protected override void Act()
    {
        if (Utility.FindGoByPath(Meta.NodePath) is not { } node || node.Get<ScrollView>() is not { Content: { } content })
            return;
        var item = Utility.FindGoByPath(Meta.ItemPath);
        // An item at height -300 with Pos (0, 0) puts the content at 300; without an item, Pos is
        // used as it is.
        var itemY = item ? Vector3.Transform(item.Position, content.SceneNode.ToLocal).Y : 0;
        content.AnchoredPosition = Meta.Pos - new Vector2(0, itemY);
    }
}
