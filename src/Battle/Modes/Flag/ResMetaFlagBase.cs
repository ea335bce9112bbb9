namespace Skirmish.Battle;

public class ResMetaFlagBase
{
    /// <summary>Both camps' flags are of this kind.</summary>
    [ResId(typeof(EntityRes))] public uint FlagId;
    public string ScoreEffect = "";
}
