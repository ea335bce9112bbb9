/*
 * Checks the requirements in the mask, which must hold together; one that is not set counts as
 * met.
 */
namespace Skirmish.Client;

public sealed class CondCrystalState : Condition<CondCrystalStateMeta>
{
    protected override bool Check(CondCrystalStateMeta meta)
    {
        // Only the first page is looked at, and there may be none.
        var page = RuneDataMgr.Instance.RunePages.FirstOrDefault();
        // Without a page, HasFreeSlot and HasFreeCrystal fail, but CarriesNone holds, because null
        // > 0 is false.
        return (!Requires(CrystalStateMask.HasCrystal, meta) || RuneDataMgr.Instance.RuneList.Any())
            && (!Requires(CrystalStateMask.HasFreeSlot, meta) || page?.GetFreePlace() > 0)
            && (!Requires(CrystalStateMask.HasFreeCrystal, meta)
                || (page != null && RuneDataMgr.Instance.RuneList.Any(rune => page.GetPlaceByUsedID(rune.ID) == 0)))
            && (!Requires(CrystalStateMask.CarriesNone, meta)
                || !RuneDataMgr.Instance.RuneList.Any(rune => page?.GetPlaceByUsedID(rune.ID) > 0));
    }

    private static bool Requires(CrystalStateMask flag, CondCrystalStateMeta meta) => meta.Mask.HasFlag(flag);
}
