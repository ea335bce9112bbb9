/*
 * Supplies the template path and its warmup, while SceneObjectClip handles the lifetime of the
 * visual.
 */
namespace Skirmish.Battle;

/// <summary>Shows a ray with a given length and width.</summary>
[ResMeta(typeof(FcCreateRayGoMeta))]
public sealed class FcCreateRayGo : SceneObjectClip<FcCreateRayGo, FcCreateRayGoMeta>
{
    public override string Path => Meta.EffectRes;

    protected override void Warmup(FcCreateRayGoMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId, 1);
}

/// <summary>
/// Derives from SceneObjectMeta directly, so width and length take the place of the single
/// BaseScale of sized visuals.
/// </summary>
public class FcCreateRayGoMeta : SceneObjectMeta
{
    public string EffectRes = "";
    public FsLengthParam ScaleW = new() { Len = 1_000_000 };
    public FsLengthParam ScaleL = new() { Len = 1_000_000 };
}
