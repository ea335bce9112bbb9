namespace Skirmish.Battle;

public class CrystalQualityLvlLimit
{
    public Msg.CRYSTALQUALITY Quality;
    public uint MaxLvl;
}
