/*
 * Holds the settings of SkillDeathExplode; an empty MoveAnim or PerformerRes leaves out that part
 * of the dying phase.
 */
namespace Skirmish.Battle;

public class SkillDeathExplodeMeta
{
    public long MoveSpeedRatio = 1_000_000;
    public long Radius = 1_000_000;
    public int ExplodeDelayMs = 2000;
    public FunctionRes[] Func = [];
    public string Effect = "";
    public string Audio = "";
    [AnimationName] public string MoveAnim = "";
    public string PerformerRes = "";
    public int PerformerPriority;
}
