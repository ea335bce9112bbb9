namespace Skirmish.Battle;

/// <summary>Turns the aura of a skill on or off while the clip runs, and then restores its previous state.</summary>
[ResMeta(typeof(FcCtrlArurasMeta))]
public sealed class FcCtrlAruras : FunctionClip<FcCtrlAruras, FcCtrlArurasMeta>
{
    private bool _wasActive;

    private SkillAuras? Aura => Meta.Target.GetEntity(Param)?.Skill?.GetSkillByBaseId(Meta.SkillId) as SkillAuras;

    public override void OnStart()
    {
        var aura = Aura;
        _wasActive = aura is { IsActive: true };
        aura?.IsActive = Meta.Active;
    }

    public override void OnStop() => Aura?.IsActive = _wasActive;
}

public class FcCtrlArurasMeta
{
    public FsParamIndex Target;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public bool Active;
}
