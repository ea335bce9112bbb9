/*
 * Adds the animation pairs of AoList to the view of an entity at the start and removes the same
 * pairs at the end.
 */
namespace Skirmish.Battle;

/// <summary>Replaces animations of an entity while the clip runs.</summary>
[ResMeta(typeof(FcAnimOverrideMeta))]
public sealed class FcAnimOverride : FunctionClip<FcAnimOverride, FcAnimOverrideMeta>
{
    /// <summary>
    /// Kept from the start, so that OnStop undoes the overrides on the same entity even if the
    /// Target slot has changed meanwhile.
    /// </summary>
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = Meta.Target.GetEntity(Param);
        foreach (var item in Meta.AoList)
            _entity.Value?.View.AddAnimOverride(item.Src, item.Dest);
    }

    public override void OnStop()
    {
        foreach (var item in Meta.AoList)
            _entity.Value?.View.RemoveAnimOverride(item.Src, item.Dest);

        _entity = default;
    }
}

public class FcAnimOverrideMeta
{
    public FsParamIndex Target;
    public AnimOverrideItem[] AoList = [];
}
