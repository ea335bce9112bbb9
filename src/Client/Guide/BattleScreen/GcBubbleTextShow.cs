/*
 * Gives each target entity a bubble text for a set time, after KeysAndMouse has converted the
 * content.
 */
namespace Skirmish.Client;

public sealed class GcBubbleTextShow : GuideAction<GcBubbleTextShowMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            UIHud.Instance.AddBubbleText(entity, KeysAndMouse.GetText(Meta.Content), Meta.ShowTime);
    }
}
