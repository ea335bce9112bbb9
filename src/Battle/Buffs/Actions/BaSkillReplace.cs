namespace Skirmish.Battle;

/// <summary>Replaces the skill in one of the owner's slots.</summary>
[ResMeta(typeof(BaSkillReplaceMeta))]
public sealed class BaSkillReplace : BuffAction<BaSkillReplaceMeta>
{
    protected override void Warmup(BaSkillReplaceMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);

    protected override void OnStart() =>
        Owner.Skill?.ReplaceTemporarily(Meta.Slot, Meta.SkillId, Meta.Priority, Meta.CreateSkill, Meta.UseSkin);

    protected override void OnStop() => Owner.Skill?.EndReplacement(Meta.Slot, Meta.SkillId, Meta.Priority, Meta.CreateSkill);
}

public class BaSkillReplaceMeta
{
    public int Slot;

    /// <summary>If the owner does not have the skill, the slot becomes empty.</summary>
    [ResId(typeof(SkillRes)), TextKey("Skill_{0}_Name")] public uint SkillId;
    public int Priority;
    public bool CreateSkill = true;
    public bool UseSkin = true;
}
