/*
 * Waits until a frame update finds at least one rune in the list.
 */
namespace Skirmish.Client;

public sealed class GcWaitCrystalCanCarry : GuideWait<GcWaitCrystalCanCarryMeta>
{
    protected override bool IsOver => RuneDataMgr.Instance.RuneList.Any();
}
