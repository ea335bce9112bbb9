namespace Skirmish.Battle;

/// <summary>Replaces the model of a single entity.</summary>
public class DynPerformerResData : DynMeta
{
    public string ResPath = "";
}
