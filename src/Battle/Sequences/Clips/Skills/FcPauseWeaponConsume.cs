namespace Skirmish.Battle;

/// <summary>A unit uses no ammunition while the clip runs.</summary>
[ResMeta(typeof(FcPauseWeaponConsumeMeta))]
public sealed class FcPauseWeaponConsume : FunctionClip<FcPauseWeaponConsume, FcPauseWeaponConsumeMeta>
{
    public override void OnStart() => Meta.Target.GetEntity(Param)?.WeaponCtrl?.PauseClipConsume();
    public override void OnStop() => Meta.Target.GetEntity(Param)?.WeaponCtrl?.ResumeClipConsume();
}

public class FcPauseWeaponConsumeMeta
{
    public FsParamIndex Target;
}
