namespace Skirmish.Battle;

/// <summary>The choice that one level offers.</summary>
public class TalentLevelRes
{
    public int RecommandOptIdx;
    public TalentOptionRes[] Opts = [];
}
