/*
 * Holds the settings of SkillDash. Speed is in fixed-point units per second, with 1_000_000 as one
 * unit, and TimeMs counts from the end of DelayMs.
 */
namespace Skirmish.Battle;

public class SkillDashMeta
{
    public long Speed = 5_000_000;
    public long Raidus = 500_000;
    public int DelayMs;
    public int TimeMs = 2000;
    public FunctionRes[] HitFunc = [];
    public FunctionRes[] HitBlockFunc = [];
    public FunctionRes[] HitEndFunc = [];
    public string FrontRes = "";
    public string BackRes = "";
    [AnimationName] public string CastAnim = "";
    [AnimationName] public string LoopAnim = "";
}
