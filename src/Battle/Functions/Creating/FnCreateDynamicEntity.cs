/*
 * Takes the record and additional metas of the new entity from Data, while the base class finds
 * position, owner and camp. Metas belong in SetUp, because the base class creates the entity right
 * after it.
 */
namespace Skirmish.Battle;

/// <summary>Creates an entity with additional settings.</summary>
[ResMeta(typeof(FnCreateDynamicEntityMeta))]
public sealed class FnCreateDynamicEntity : CreateEntityFunction<FnCreateDynamicEntityMeta>
{
    protected override void SetUp(FnCreateDynamicEntityMeta meta, EntityCreateInfo info)
    {
        info.ResId = meta.Data.ResId;
        info.AddMetas(meta.Data.Metas);
    }

    protected override void Warmup(FnCreateDynamicEntityMeta meta, uint skinId)
    {
        Warmupper.WarmupEntity(meta.Data.ResId, skinId);
        Warmupper.WarmupEntityDynData(meta.Data);
    }
}

public class FnCreateDynamicEntityMeta : CreateEntityFunctionMeta
{
    public DynamicEntityData Data = new();
}
