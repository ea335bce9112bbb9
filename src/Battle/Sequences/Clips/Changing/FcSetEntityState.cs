/*
 * Writes the configured flag to the entity on each tick and does not store the previous value, so
 * the clip restores nothing. A missing entity is skipped.
 */
namespace Skirmish.Battle;

/// <summary>Enables or disables an entity permanently.</summary>
[ResMeta(typeof(FcSetEntityStateMeta))]
public sealed class FcSetEntityState : FunctionClipTick<FcSetEntityState, FcSetEntityStateMeta>
{
    public override void OnTick() => Meta.Ent.GetEntity(Param)?.Enabled = Meta.Enable;
}

public class FcSetEntityStateMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public bool Enable;
}
