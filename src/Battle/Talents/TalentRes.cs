namespace Skirmish.Battle;

public class TalentRes
{
    /// <summary>The number of unit levels per talent level. If it is 0 or less, all talent levels are available immediately.</summary>
    public int LvlStep = 1;
    public TalentLevelRes[] Lvls = [];
}
