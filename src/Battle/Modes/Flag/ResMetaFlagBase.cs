namespace Skirmish.Battle;

public class ResMetaFlagBase
{
    /// <summary>The entity record of the flags of both camps.</summary>
    [ResId(typeof(EntityRes))] public uint FlagId;
    public string ScoreEffect = "";
}
