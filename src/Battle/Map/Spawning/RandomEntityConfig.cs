namespace Skirmish.Battle;

/// <summary>Entities spread over the map at random when the battle starts.</summary>
public class RandomEntityConfig
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public int Count;
    public bool RandomRot;
}
