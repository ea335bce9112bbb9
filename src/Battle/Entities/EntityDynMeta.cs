namespace Skirmish.Battle;

/// <summary>What the map gives one entity beside its record: an object for each component that asks for one.</summary>
public class EntityDynMeta : IRecordHooks
{
    [NotStored, Authored] public object?[] Metas = [];
    [Stored] private string?[] _s = [];

    /// <summary>Makes the objects fit the components of the record.</summary>
    public void Refresh(EntityRes? res)
    {
        if (res != null)
            Metas = DynMetaList.Refresh(Metas, res);
    }

    public void OnBeforeSerialize() => _s = DynMetaList.Write(Metas);

    public void OnAfterDeserialize()
    {
        Metas = DynMetaList.Read(_s);
        _s = [];
    }
}
