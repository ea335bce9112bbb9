namespace Skirmish.Battle;

/// <summary>Runs functions on the entity when it casts a skill, with an optional cooldown.</summary>
[ResMeta(typeof(CrystalCastSkillFunctionMeta))]
public sealed class CrystalCastSkillFunction : FunctionCrystal<CrystalCastSkillFunctionMeta>
{
    /// <summary>0 if the functions have never run.</summary>
    private int _lastFrame;

    public override CrystalState State
    {
        get
        {
            if (Meta.CdTimeMs < 1)
                return CrystalState.Normal;

            return IsOnCooldown ? CrystalState.Cooldown : CrystalState.Active;
        }
    }

    public override long CurRatio => IsOnCooldown ? (Meta.CdTimeMs - MsSince(_lastFrame)) * FixedMath.One / Meta.CdTimeMs : 0;

    public override string? RatioText =>
        Meta.CdTimeMs < 1 || _lastFrame == 0 ? null : ToSeconds(Meta.CdTimeMs - MsSince(_lastFrame));

    private bool IsOnCooldown => _lastFrame != 0 && MsSince(_lastFrame) < Meta.CdTimeMs;

    protected override void OnInitialize() => _lastFrame = 0;
    protected override void OnAttach() => Entity!.Skill!.SkillCastCallback += OnCastSkill;
    protected override void OnDetach() => Entity!.Skill!.SkillCastCallback -= OnCastSkill;

    private void OnCastSkill(Skill skill)
    {
        if (!skill.Res.IsOfType(Meta.St) || IsOnCooldown)
            return;

        _lastFrame = Context.FrameSynchr.CurrentFrame;
        Exec(Entity);
        NotifyTrigger();
    }
}

public class CrystalCastSkillFunctionMeta : FunctionCrystalMeta
{
    public SkillTypeMask St = SkillTypeMask.Normal | SkillTypeMask.Ultimate;

    /// <summary>0 for no cooldown.</summary>
    public int CdTimeMs;
}
