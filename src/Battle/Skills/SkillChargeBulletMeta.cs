/*
 * Holds data only; a new instance has one bullet without spread or push back, a maximum charge
 * time of 1000 ms, a cancel time of 500 ms, and equal ratios for attack, distance and move speed.
 */
namespace Skirmish.Battle;

public class SkillChargeBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    [FixedRad] public long Angle;
    public long Width;
    public long Height;
    public long BackOffset;
    public int BackTimeMs;
    public bool CdOnBulletDestroy;
    public int ChargeCancelTimeMs = 500;
    public int MaxChargeTimeMs = 1000;
    public long InitAtkRatio = 1_000_000;
    public long InitDistRatio = 1_000_000;
    public long MoveSpeedRatio = 1_000_000;
    public string ChargeAudio = "";
    public string RunAnim = "";
    public string ChargeAnim = "";
    public string KeepAnim = "";
    public string EmitAnim = "";
    public string EmitAudio = "";
}
