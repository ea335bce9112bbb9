namespace Skirmish.Battle;

/// <summary>The types of slots in a blackboard.</summary>
public enum FsParamType
{
    Long,
    Vector,
    Entity,
    GameObject,
    Object,
}
