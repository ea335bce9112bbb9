namespace Skirmish.Battle;

/// <summary>The options of a talent level.</summary>
public class TalentLevelRes
{
    public int RecommandOptIdx;
    public TalentOptionRes[] Opts = [];
}
