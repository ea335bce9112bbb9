namespace Skirmish.Battle;

/// <summary>A skill whose cast is a sequence of functions, which may ask for further input.</summary>
public abstract class FunctionSeqSkillBase : Skill
{
    /// <summary>Lets the running sequence go on by itself.</summary>
    public abstract void DetachFuncionSeq();
}
