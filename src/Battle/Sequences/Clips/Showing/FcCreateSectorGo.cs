namespace Skirmish.Battle;

/// <summary>Shows a sector that opens by an angle.</summary>
[ResMeta(typeof(FcCreateSectorGoMeta))]
public sealed class FcCreateSectorGo : SceneObjectClip<FcCreateSectorGo, FcCreateSectorGoMeta>
{
    public override string Path => Meta.EffectRes;

    protected override void Warmup(FcCreateSectorGoMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId, 1);
}

public class FcCreateSectorGoMeta : SizedObjectMeta
{
    public string EffectRes = "";

    /// <summary>Mirrored instead of upside down when it points left.</summary>
    public bool FlipX;
    public FsRadParam Angle = new();
}
