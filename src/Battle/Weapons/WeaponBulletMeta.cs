/*
 * Holds the record fields of a weapon that fires bullets. Its damage and range are not stored here
 * but read from the record of the bullet.
 */
namespace Skirmish.Battle;

public class WeaponBulletMeta : WeaponMeta
{
    [ResId(typeof(EntityRes)), Range(1, uint.MaxValue)] public uint BulletResId;
    public long BulletHeight = 400_000;
    public long EmitOffset;
    public long BackOffset;
    public int BackTimeMs;
    public int TrickCnt = 1;
    public string UsingAudio = "";
    public string EmitAudio = "";
    public string EmitEffect = "";
    /// <summary>Unused. Only kept for existing records.</summary>
    public FunctionRes[] SelfFn = [];
    public long PredictRatio;
    public long AtkTimeRatio;
    public int BulletCount = 1;
    public bool Group;
    [FixedRad] public long Angle;
    public long Width;
    [FixedRad] public long BiasAngle;
    [FixedRad] public long BiasStepAngle;

    /// <summary>
    /// BulletResId must name an entity with a ResMetaBullet, as there is no fallback for a missing
    /// one.
    /// </summary>
    public override long BaseDamage => ComBase.GetComMeta<ResMetaBullet>(BulletResId)!.AttackPoint;
    public override long BaseRange => ComBase.GetComMeta<ResMetaBullet>(BulletResId)!.MaxDistance;
}
