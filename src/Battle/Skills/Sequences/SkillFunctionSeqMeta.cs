namespace Skirmish.Battle;

public class SkillFunctionSeqMeta : SequenceCast
{
    public bool StopOnDeath = true;
}
