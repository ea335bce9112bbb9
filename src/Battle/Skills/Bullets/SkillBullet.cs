/*
 * Shoots through the inherited Shoot and then runs the functions of its record. The type of the
 * bullet decides the course: direction bullets form a fan that flies the cast distance, others are
 * fired singly.
 */
namespace Skirmish.Battle;

/// <summary>Fires bullets after a delay.</summary>
[ResMeta(typeof(SkillBulletMeta))]
public sealed class SkillBullet : AimedBulletSkill
{
    /// <summary>
    /// Act passes base.CastHeight to Shoot, so bullets that are not straight still start at the
    /// scaled height.
    /// </summary>
    public override long CastHeight => IsStraight ? base.CastHeight : 0;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.EmitDelayMs;
    protected override bool PausesAttack => true;
    protected override bool IsInterrupted => Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill);

    protected override long Offset => Meta.Offset;
    protected override bool SharesHits => Meta.Group;
    protected override long FlightDistance => IsStraight ? CastDistance : Math.Max(0, Meta.Distance);

    private SkillBulletMeta Meta => (SkillBulletMeta)Res.Meta!;

    protected override void OnInitialize() => SetBullet(Meta.Distance);

    protected override void Act()
    {
        Shoot(base.CastHeight);
        Exec(Meta.Funcs);
    }

    /// <summary>In a full circle, the bullets are evenly spaced.</summary>
    protected override BulletFan GetFan(int count)
    {
        // FireFan only asks for a fan of two or more, so the divisor is not 0. Four bullets over
        // 360° would put the first and the last on the same line, as 360° + 120° exceeds the
        // circle.
        if (CastAngle + CastAngle / (count - 1) <= FixedMath.TwoPi)
            return base.GetFan(count);

        var step = CastAngle / count;
        return new(step / 2 - FixedMath.Pi, step);
    }
}

public class SkillBulletMeta : AimedBulletMeta
{
    /// <summary>The distance that the bullets fly. 0 for the value of their record.</summary>
    public long Distance;
    public long Offset;
    public bool Group;
    public int EmitDelayMs;
    public FunctionRes[] Funcs = [];
    public int TimeMs;

    public SkillBulletMeta() => Height = 1_000_000;
}
