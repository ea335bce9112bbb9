/*
 * Sets for each axis whether the scroll view at a path can scroll; true allows it.
 */
namespace Skirmish.Client;

public sealed class GcScrollRectLock : GuideAction<GcScrollRectLockMeta>
{
    protected override void Act()
    {
        if (Utility.FindGoByPath(Meta.NodePath) is { } node && node.Get<ScrollView>() is { } view)
            (view.Horizontal, view.Vertical) = (Meta.X, Meta.Y);
    }
}
