namespace Skirmish.Client;

public sealed class CondCrystalState : Condition<CondCrystalStateMeta>
{
    protected override bool Check(CondCrystalStateMeta meta)
    {
        var page = RuneDataMgr.Instance.RunePages.FirstOrDefault();
        return (!Asks(CrystalStateMask.HasCrystal, meta) || RuneDataMgr.Instance.RuneList.Any())
            && (!Asks(CrystalStateMask.HasFreeSlot, meta) || page?.GetFreePlace() > 0)
            && (!Asks(CrystalStateMask.HasFreeCrystal, meta)
                || (page != null && RuneDataMgr.Instance.RuneList.Any(rune => page.GetPlaceByUsedID(rune.ID) == 0)))
            && (!Asks(CrystalStateMask.CarriesNone, meta) || !RuneDataMgr.Instance.RuneList.Any(rune => page?.GetPlaceByUsedID(rune.ID) > 0));
    }

    private static bool Asks(CrystalStateMask what, CondCrystalStateMeta meta) => meta.Mask.HasFlag(what);
}
