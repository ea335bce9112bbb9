namespace Skirmish.Battle;

/// <summary>Settings for a single entity on the map: one object for each component that needs one.</summary>
public class EntityDynMeta : IRecordHooks
{
    [NotStored, Authored] public object?[] Metas = [];
    [Stored] private string?[] _s = [];

    /// <summary>Adapts the settings to the components of the record.</summary>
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
