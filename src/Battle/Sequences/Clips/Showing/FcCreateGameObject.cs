/*
 * Supplies only the template path and its warmup, while SceneObjectClip stores the visual in a
 * slot and DestroyOnEnd decides whether it is released at the end.
 */
namespace Skirmish.Battle;

/// <summary>Shows an effect or another visual.</summary>
[ResMeta(typeof(FcCreateGameObjectMeta))]
public sealed class FcCreateGameObject : SceneObjectClip<FcCreateGameObject, FcCreateGameObjectMeta>
{
    public override string Path => Meta.EffectRes;

    protected override void Warmup(FcCreateGameObjectMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId, 1);
}

public class FcCreateGameObjectMeta : TurnedObjectMeta
{
    public string EffectRes = "";
}
