namespace Skirmish.Battle;

/// <summary>Puts another skill into a slot, for good or for as long as the clip lasts.</summary>
[ResMeta(typeof(FcChangeSkillMeta))]
public sealed class FcChangeSkill : FunctionClip<FcChangeSkill, FcChangeSkillMeta>
{
    // The skill that runs the sequence may have left it at the end.
    private int _slot;

    private ComSkill? Skills => Meta.Target.GetEntity(Param)?.Skill;

    public override void OnStart()
    {
        _slot = Meta.Slot >= 0 ? Meta.Slot : Param.GetObject<Skill>(0)?.SlotIdx ?? -1;
        Skills?.Lend(_slot, Meta.SkillId, Meta.Priorty, Meta.Create, Meta.UseSkin);
        if (Meta.Mode != ChangeSkillMode.TmpReplace)
            State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        if (Meta.Mode == ChangeSkillMode.TmpReplace)
            Skills?.TakeBack(_slot, Meta.SkillId, Meta.Priorty, Meta.Create);
    }

    protected override void Warmup(FcChangeSkillMeta meta, uint skinId)
    {
        if (meta.Create)
            Warmupper.WarmupSkill(meta.SkillId, skinId);
    }
}

public class FcChangeSkillMeta
{
    public FsParamIndex Target;

    /// <summary>Below 0: where the skill is that runs the sequence.</summary>
    public int Slot = -1;

    /// <summary>A skill that the unit does not have blanks the slot.</summary>
    [ResId(typeof(SkillRes)), TextKey("Skill_{0}_Name")] public uint SkillId;
    public bool UseSkin = true;
    public ChangeSkillMode Mode;
    public bool Create;
    public int Priorty;
}

public enum ChangeSkillMode
{
    TmpReplace,
    Replace,

    /// <summary>The same as <see cref="Replace"/>.</summary>
    Revert,
}
