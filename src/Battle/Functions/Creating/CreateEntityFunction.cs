namespace Skirmish.Battle;

/// <summary>Base class for functions that create an entity at the position of another one.</summary>
public abstract class CreateEntityFunction<T> : Function<T>
    where T : CreateEntityFunctionMeta
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null || GameCommon.GetEntity(meta.PosType, executor, target) is not { } origin)
            return false;

        var owner = GameCommon.GetEntity(meta.OwnerType, executor, target);
        var info = new EntityCreateInfo
        {
            OwnerPlayer = owner?.OwnerPlayer,
            Owner = owner,
            SkinId = executor.SkinId,
            CampId = GameCommon.GetEntity(meta.CampType, executor, target)?.CampId ?? 0,
            Pos = origin.Transform2D.Pos,
            Scale = GameCommon.GetEntity(meta.Scale, executor, target)?.Transform2D.RelativeScale ?? FixedMath.One,
        };
        SetUp(meta, info);
        if (context.EntityMgr.CreateEntity(info) is not { } entity)
            return false;

        OnCreated(meta, context, executor, entity);
        return true;
    }

    /// <summary>Sets the record and the settings of the new entity.</summary>
    protected abstract void SetUp(T meta, EntityCreateInfo info);

    protected virtual void OnCreated(T meta, GameContext context, Entity executor, Entity entity)
    {
    }
}

public class CreateEntityFunctionMeta
{
    public EntitySelection CampType = EntitySelection.ExecuterOwner;
    public EntitySelection OwnerType = EntitySelection.ExecuterOwner;
    public EntitySelection PosType = EntitySelection.Target;

    /// <summary>The entity whose scale the new one gets.</summary>
    public EntitySelection Scale;
}
