namespace Skirmish.Client;

/// <summary>Which charms do nothing in a mode.</summary>
public static class ForbiddenCharms
{
    extension(RuneDataMgr charms)
    {
        /// <summary>Something on one of the player's pages does nothing in this game.</summary>
        public bool CheckForbidForGameMode(GameMode mode) => charms.RunePages.SelectMany(page => page.UsedDic.Values).Distinct()
            .Any(id => Crystal.GetCrystalRes(id)?.ForbidModes.Contains(mode) == true);
    }
}
