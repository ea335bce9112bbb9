namespace Skirmish.Battle;

/// <summary>Information about the sequence that runs a function.</summary>
public sealed class FuncExtInfo
{
    public uint SkinId;

    /// <summary>Null if the skill's owner no longer has it.</summary>
    public Skill? Skill { get => field is { IsRemoved: false } ? field : null; set; }
}
