namespace Skirmish.Battle;

/// <summary>The idle components of one class, the last returned taken first.</summary>
public class ComResDict(Type comType)
{
    private readonly FastList<ComBase> _freeComList = [];

    public Type ComType { get; } = comType;

    public void Reserve(int count)
    {
        for (var i = 0; i < count && Create() is { } com; i++)
            _freeComList.Add(com);
    }

    public ComBase? AllocCom(Entity ent)
    {
        var com = _freeComList.Count > 0 ? _freeComList.PopLast() : Create();
        com?.OnAlloc();
        com?.SetEntity(ent);
        return com;
    }

    public void RecycleCom(Entity ent, ComBase com)
    {
        com.SetEntity(null);
        com.OnRecycle();
        com.PoolVersion++;
        _freeComList.Add(com);
    }

    private ComBase? Create() => TypeFactory.CreateInstance(ComType) as ComBase;
}
