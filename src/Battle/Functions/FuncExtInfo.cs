namespace Skirmish.Battle;

/// <summary>What a sequence tells the functions that it runs.</summary>
public sealed class FuncExtInfo
{
    public uint SkinId;

    /// <summary>None once its owner has lost it.</summary>
    public Skill? Skill { get => field is { IsGone: false } ? field : null; set; }
}
