namespace Skirmish.Battle;

/// <summary>An entity that is involved in an effect. Owner is the last entity in the chain of owners, DirectOwner the first.</summary>
public enum EntitySelection
{
    None,
    Executer,
    Target,
    ExecuterOwner,
    TargetOwner,
    ExecuterDirectOwner,
    TargetDirectOwner,
}
