namespace Skirmish.Battle;

/// <summary>An input event of a skill button.</summary>
public struct SkillInput
{
    public int Index;
    public SkillInputType Type;

    /// <summary>The selected entity. 0 for none.</summary>
    public uint TargetId;

    /// <summary>A direction, or an offset as a fraction of the cast distance.</summary>
    public Vector2d DirAxis;

    public readonly bool Pressing => Type is SkillInputType.Press or SkillInputType.Drag;
}
