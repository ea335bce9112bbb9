namespace Skirmish.Battle;

/// <summary>Entities to place when the battle starts.</summary>
public class EntityInitCnt
{
    [ResId(typeof(EntityRes))] public uint Id;
    public int Cnt;
}
