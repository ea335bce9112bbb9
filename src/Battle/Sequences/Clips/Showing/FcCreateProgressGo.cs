namespace Skirmish.Battle;

/// <summary>Shows a progress indicator, for the time of the clip or for a number.</summary>
[ResMeta(typeof(FcCreateProgressGoMeta))]
public sealed class FcCreateProgressGo : SceneObjectClip<FcCreateProgressGo, FcCreateProgressGoMeta>
{
    public override string Path => Meta.EffectRes;

    protected override void Warmup(FcCreateProgressGoMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId, 1);
}

public class FcCreateProgressGoMeta : TurnedObjectMeta
{
    public string EffectRes = "";

    /// <summary>Invalid to show the time of the clip.</summary>
    public FsParamIndex ProgressIndex = FsParamIndex.Invalid;
}
