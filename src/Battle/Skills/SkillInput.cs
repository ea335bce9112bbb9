namespace Skirmish.Battle;

/// <summary>One input of a skill button.</summary>
public struct SkillInput
{
    public int Index;
    public SkillInputType Type;

    /// <summary>The entity that was chosen, 0 for none.</summary>
    public uint TargetId;

    /// <summary>A direction, or an offset as a share of the cast distance.</summary>
    public Vector2d DirAxis;

    public readonly bool Pressing => Type is SkillInputType.Press or SkillInputType.Drag;
}
