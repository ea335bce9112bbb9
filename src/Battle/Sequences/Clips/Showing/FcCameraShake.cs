namespace Skirmish.Battle;

/// <summary>Shakes the camera while the clip runs: for all players, or only for those who control one of the targets.</summary>
[ResMeta(typeof(FcCameraShakeMeta))]
public sealed class FcCameraShake : FunctionClip<FcCameraShake, FcCameraShakeMeta>
{
    public override void OnStart()
    {
        if (Sequnece.TimeScale <= 0)
            return;

        var seconds = Res.DurationMs * 1000f / Sequnece.TimeScale;
        if (Meta.Target == FsParamIndex.Invalid)
        {
            BattleHost.View.Shake(new ShakeCall(Meta.Radius, seconds));
            return;
        }

        foreach (var target in Meta.Target.GetEntities(Param, Meta.Cnt))
            BattleHost.View.Shake(new ShakeCall(Meta.Radius, seconds) { For = target });
    }
}

public class FcCameraShakeMeta
{
    public FsParamIndex Target = FsParamIndex.Invalid;
    public FsIntParam Cnt = new() { Int = 1 };
    public float Radius = 0.1f;
}
