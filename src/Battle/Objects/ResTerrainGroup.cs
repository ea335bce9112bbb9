namespace Skirmish.Battle;

public class ResTerrainGroup
{
    public uint Id;
    public int CountX = 1;
    public int CountY = 1;
}
