namespace Skirmish.Battle;

/// <summary>Entities that are placed at random positions when the battle starts.</summary>
public class RandomEntityConfig
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public int Count;
    public bool RandomRot;
}
