/*
 * Switches the AI of the target entities, passing over those without a unit.
 */
namespace Skirmish.Client;

public sealed class GcAiCtrl : GuideAction<GcAiCtrlMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            entity.Unit?.AiEnable = Meta.Enable;
    }
}
