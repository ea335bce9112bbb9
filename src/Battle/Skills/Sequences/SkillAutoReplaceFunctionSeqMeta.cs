namespace Skirmish.Battle;

public class SkillAutoReplaceFunctionSeqMeta : SkillFunctionSeqMeta
{
    [ResId(typeof(SkillRes))] public uint[] SkillId = [];
}
