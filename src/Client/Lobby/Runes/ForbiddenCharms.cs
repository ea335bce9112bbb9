namespace Skirmish.Client;

/// <summary>Checks for charms without an effect in a game type.</summary>
public static class ForbiddenCharms
{
    extension(RuneDataMgr charms)
    {
        /// <summary>True if any charm on the player's pages has no effect in this game type.</summary>
        public bool CheckForbidForGameMode(GameMode mode) => charms.RunePages.SelectMany(page => page.UsedDic.Values).Distinct()
            .Any(id => Crystal.GetCrystalRes(id)?.ForbidModes.Contains(mode) == true);
    }
}
