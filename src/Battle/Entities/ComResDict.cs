namespace Skirmish.Battle;

/// <summary>The idle components of one class.</summary>
public class ComResDict(Type comType)
{
    public Type ComType { get; } = comType;

    public ComBase AllocCom(Entity ent) => throw new NotSupportedException("ComResDict.AllocCom");
    public void RecycleCom(Entity ent, ComBase com) => throw new NotSupportedException("ComResDict.RecycleCom");
}
