namespace Skirmish.Battle;

/// <summary>Ends an entity.</summary>
[ResMeta(typeof(FcDestroyEntityMeta))]
public sealed class FcDestroyEntity : FunctionClipTick<FcDestroyEntity, FcDestroyEntityMeta>
{
    public override void OnTick()
    {
        var entity = Meta.Ent.GetEntity(Param);
        if (!Meta.Immediate && entity?.Unit is { } unit)
            unit.GoDie(DeathReason.Logic, Param.GetEntity(0));
        else
            entity?.DestroySelf();
    }
}

public class FcDestroyEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;

    /// <summary>Units are destroyed too, where they would die.</summary>
    public bool Immediate = true;
}
