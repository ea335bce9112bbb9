namespace Skirmish.Battle;

/// <summary>Entities to place when the battle starts.</summary>
public class EntityInitCnt
{
    public uint Id;
    public int Cnt;
}
