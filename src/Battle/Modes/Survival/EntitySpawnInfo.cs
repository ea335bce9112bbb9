namespace Skirmish.Battle;

public class EntitySpawnInfo
{
    public uint EntId;
    public int Cnt;
}
