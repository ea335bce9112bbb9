namespace Skirmish.Battle;

/// <summary>One component in an entity record.</summary>
public class ComResData : KindRes<ComBase>
{
    public bool Enable = true;
}
