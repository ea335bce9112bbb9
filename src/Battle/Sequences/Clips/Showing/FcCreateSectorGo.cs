namespace Skirmish.Battle;

/// <summary>Shows a sector with a given angle.</summary>
[ResMeta(typeof(FcCreateSectorGoMeta))]
public sealed class FcCreateSectorGo : SceneObjectClip<FcCreateSectorGo, FcCreateSectorGoMeta>
{
    public override string Path => Meta.EffectRes;

    protected override void Warmup(FcCreateSectorGoMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId, 1);
}

public class FcCreateSectorGoMeta : SizedObjectMeta
{
    public string EffectRes = "";

    /// <summary>Mirrors the visual when it points left, so that it is not upside down.</summary>
    public bool FlipX;
    public FsRadParam Angle = new();
}
