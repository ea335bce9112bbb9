/*
 * Holds data only; EntityResId refers to an entity record, and a new instance has EachCount 1,
 * MaxCount 0 and DestroyOldWhenFull on.
 */
namespace Skirmish.Battle;

public class SkillBatteryCtrlMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int EachCount = 1;
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    public long Offset = 500_000;
    public bool GroundCheck;
    public int DelayMs;
    public long DragDist = 1_000_000;
    public long MoveSpeedRatio = 500_000;
    public uint DragIconId;
    public string DragName = "";
}
