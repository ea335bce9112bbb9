namespace Skirmish.Battle;

/// <summary>The kinds of slots that a blackboard has.</summary>
public enum FsParamType
{
    Long,
    Vector,
    Entity,
    GameObject,
    Object,
}
