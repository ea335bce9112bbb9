/*
 * Makes the interface node found by id and path blink, if it exists.
 */
namespace Skirmish.Client;

public sealed class GcUIBlink : GuideAction<GcUIBlinkMeta>
{
    protected override void Act()
    {
        if (GuideTarget.Find(Guide, Meta.NodeId, Meta.GoPath) is { } node)
            UIBlinker.AddBlink(node, Meta.Itvl, Meta.Duration);
    }
}
