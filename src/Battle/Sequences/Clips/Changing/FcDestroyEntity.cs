namespace Skirmish.Battle;

/// <summary>Destroys an entity, or kills it if it is a unit.</summary>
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

    /// <summary>Also destroys units, instead of killing them.</summary>
    public bool Immediate = true;
}
