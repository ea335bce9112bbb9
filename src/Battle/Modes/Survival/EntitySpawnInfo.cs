namespace Skirmish.Battle;

public class EntitySpawnInfo
{
    [ResId(typeof(EntityRes))] public uint EntId;
    public int Cnt;
}
