namespace Skirmish.Battle;

/// <summary>Replaces the skill in a slot, permanently or while the clip runs.</summary>
[ResMeta(typeof(FcChangeSkillMeta))]
public sealed class FcChangeSkill : FunctionClip<FcChangeSkill, FcChangeSkillMeta>
{
    // Stored at the start, because the skill that runs the sequence may no longer be in the slot at the end.
    private int _slot;

    private ComSkill? Skills => Meta.Target.GetEntity(Param)?.Skill;

    public override void OnStart()
    {
        _slot = Meta.Slot >= 0 ? Meta.Slot : Param.GetObject<Skill>(0)?.SlotIdx ?? -1;
        Skills?.ReplaceTemporarily(_slot, Meta.SkillId, Meta.Priorty, Meta.Create, Meta.UseSkin);
        if (Meta.Mode != ChangeSkillMode.TmpReplace)
            State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        if (Meta.Mode == ChangeSkillMode.TmpReplace)
            Skills?.EndReplacement(_slot, Meta.SkillId, Meta.Priorty, Meta.Create);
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

    /// <summary>Negative for the slot of the skill that runs the sequence.</summary>
    public int Slot = -1;

    /// <summary>If the unit does not have this skill and <see cref="Create"/> is false, the slot becomes empty.</summary>
    [ResId(typeof(SkillRes)), TextKey("Skill_{0}_Name")] public uint SkillId;
    public bool UseSkin = true;
    public ChangeSkillMode Mode;

    /// <summary>Adds a new skill to the unit, instead of using one that it has.</summary>
    public bool Create;
    public int Priorty;
}

public enum ChangeSkillMode
{
    TmpReplace,
    Replace,

    /// <summary>Same as <see cref="Replace"/>.</summary>
    Revert,
}
