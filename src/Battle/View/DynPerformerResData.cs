namespace Skirmish.Battle;

/// <summary>Another model for one entity.</summary>
public class DynPerformerResData : DynMeta
{
    public string ResPath = "";
}
