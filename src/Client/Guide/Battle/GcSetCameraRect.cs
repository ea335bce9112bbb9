/*
 * Limits the battle camera to a rectangle, or lifts the limit if Valid is false.
 */
namespace Skirmish.Client;

public sealed class GcSetCameraRect : GuideAction<GcSetCameraRectMeta>
{
    protected override void Act()
    {
        if (BattleCamera.Instance)
            BattleCamera.Instance.LimitRect = Meta.Valid ? Rectangles.Between(Meta.Min, Meta.Max) : null;
    }
}
