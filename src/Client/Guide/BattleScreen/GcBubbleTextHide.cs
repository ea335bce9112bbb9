/*
 * Removes the bubble text of each target entity from the HUD.
 */
namespace Skirmish.Client;

public sealed class GcBubbleTextHide : GuideAction<GcBubbleTextHideMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            UIHud.Instance.RemoveBubbleText(entity);
    }
}
