namespace Skirmish.Battle;

public class TalentRes
{
    public int LvlStep = 1;
    public TalentLevelRes[] Lvls = [];
}
