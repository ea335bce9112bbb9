namespace Skirmish.Battle;

public class SkillMultiFunctionSeqMeta : ILocalizationMeta
{
    public SkillFunctionSeqItem[] Seqs = [new()];

    public IEnumerable<KeyValuePair<string, string>> GetLocalizationStrings()
    {
        for (var i = 0; i < Seqs.Length; i++)
        {
            yield return new($"{i}_Name", Seqs[i].Name);
            yield return new($"{i}_Desc", Seqs[i].Desc);
        }
    }
}
