namespace Skirmish.Battle;

/// <summary>Starts the cooldown of the skill that runs the sequence. The sequence continues without the skill.</summary>
[ResMeta(typeof(FcSkillCooldownMeta))]
public sealed class FcSkillCooldown : OwnSkillClip<FcSkillCooldown, FcSkillCooldownMeta>
{
    protected override void Apply(FunctionSeqSkillBase skill)
    {
        skill.DetachFuncionSeq();
        skill.BeginCoolDown();
    }
}

public class FcSkillCooldownMeta : FunctionClipTickMeta;
