namespace Skirmish.Battle;

public class SkillMultiFunctionSeqMeta
{
    public SkillFunctionSeqItem[] Seqs = [new()];
}
