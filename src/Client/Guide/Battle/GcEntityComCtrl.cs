/*
 * Switches one type of component on or off for each target entity that has it.
 */
namespace Skirmish.Client;

public sealed class GcEntityComCtrl : GuideAction<GcEntityComCtrlMeta>
{
    protected override void Act()
    {
        foreach (var entity in GuideTarget.Entities(Meta.MapEntId))
            entity.GetComponent(Meta.ComType)?.ModifySelfEnable(Meta.Enable);
    }
}
