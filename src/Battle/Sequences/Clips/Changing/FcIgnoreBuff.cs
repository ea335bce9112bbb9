/*
 * Hooks a filter into the target's buff component on start and takes it out on stop. The entity is
 * held in a handle, so the filter is removed from the entity that got it, even if the blackboard
 * slot has changed since.
 */
namespace Skirmish.Battle;

/// <summary>Makes an entity immune to some types of removable buffs, and runs an action each time one is rejected.</summary>
[ResMeta(typeof(FcIgnoreBuffMeta))]
public sealed class FcIgnoreBuff : FunctionClip<FcIgnoreBuff, FcIgnoreBuffMeta>
{
    private readonly Func<Entity?, BuffRes, bool> _filter;
    private PoolObjectHandle<Entity> _entity;

    public FcIgnoreBuff() => _filter = TryAddBuff;

    public override void OnStart()
    {
        _entity = Meta.Target.GetEntity(Param);
        _entity.Value?.Buff.BuffFilter += _filter;
    }

    public override void OnStop()
    {
        _entity.Value?.Buff.BuffFilter -= _filter;

        _entity = default;
    }

    protected override void Warmup(FcIgnoreBuffMeta meta, uint skinId) => meta.Action.Warmup(skinId);

    /// <summary>
    /// Returning true lets the buff through. A type in the mask first triggers the action and then
    /// returns false to reject the buff.
    /// </summary>
    private bool TryAddBuff(Entity? source, BuffRes res)
    {
        if (!Meta.BuffType.Contains(res.BuffType))
            return true;

        Meta.Action.DoAction(this);
        return false;
    }
}

public class FcIgnoreBuffMeta
{
    public FsParamIndex Target;
    public BuffTypeMask BuffType = BuffTypeMask.Negative;
    public FsAction Action = new();
}
