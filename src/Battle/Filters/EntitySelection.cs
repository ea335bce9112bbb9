namespace Skirmish.Battle;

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
