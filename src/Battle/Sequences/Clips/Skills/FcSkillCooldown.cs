namespace Skirmish.Battle;

/// <summary>Lets the skill that runs the sequence cool down already, while the sequence goes on by itself.</summary>
[ResMeta(typeof(FcSkillCooldownMeta))]
public sealed class FcSkillCooldown : OwnSkillClip<FcSkillCooldown, FcSkillCooldownMeta>
{
    protected override void Act(FunctionSeqSkillBase skill)
    {
        skill.DetachFuncionSeq();
        skill.BeginCoolDown();
    }
}

public class FcSkillCooldownMeta : FunctionClipTickMeta;
