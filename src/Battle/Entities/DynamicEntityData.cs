namespace Skirmish.Battle;

/// <summary>An entity record with additional settings for a single entity.</summary>
public class DynamicEntityData : EntityDynMeta
{
    [ResId(typeof(EntityRes))] public uint ResId;

    /// <summary>Adapts the settings to the components of the entity record.</summary>
    public void Refresh()
    {
        var res = ResId == 0 ? null : ResMetaManager<EntityRes>.Instance.GetRes(ResId);
        if (res == null)
            Metas = [];
        else
            Refresh(res);
    }
}
