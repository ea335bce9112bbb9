namespace Skirmish.Battle;

/// <summary>What a sequence tells the functions that it runs.</summary>
public sealed class FuncExtInfo
{
    public uint SkinId;
    public Skill? Skill;
}
