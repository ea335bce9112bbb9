namespace Skirmish.Battle;

/// <summary>An entity and what it is given beside its record.</summary>
public class DynamicEntityData : EntityDynMeta
{
    [ResId(typeof(EntityRes))] public uint ResId;

    /// <summary>Makes the objects fit the components of the entity's record.</summary>
    public void Refresh()
    {
        var res = ResId == 0 ? null : ResMetaManager<EntityRes>.Instance.GetRes(ResId);
        if (res == null)
            Metas = [];
        else
            Refresh(res);
    }
}
