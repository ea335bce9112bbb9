namespace Skirmish.Battle;

/// <summary>Entities that are placed when the battle starts.</summary>
public class EntityInitCnt
{
    [ResId(typeof(EntityRes))] public uint Id;
    public int Cnt;
}
