namespace Skirmish.Battle;

/// <content>The safe area is a square that moves and shrinks in steps, always within the previous one. Its radius is half a side.</content>
public partial class SurvivalModeContext
{
    private Vector2d _startCenter;
    private long _startRadius;

    public Vector2d CurCenter { get; private set; }
    public long CurRadius { get; private set; }

    /// <summary>How fast the radius shrinks, in units per second.</summary>
    public long CurSpeed { get; private set; }
    public Vector2d DestCenter { get; private set; }
    public long DestRadius { get; private set; }
    public int CurReduceStep { get; private set; }

    /// <summary>Null after the last step.</summary>
    public SurvivalAreaReduceCfg? CurReduceCfg { get; private set; }

    public bool IsReducing => CurReduceCfg != null && Now >= CurReduceCfg.StartTimeMs;
    public int ReduceStartTimeMs => CurReduceCfg?.StartTimeMs ?? int.MaxValue;
    public int ReduceStartLeftTimeMs => CurReduceCfg == null ? int.MaxValue : CurReduceCfg.StartTimeMs - Now;

    /// <summary>True if the whole cell is inside the safe area.</summary>
    public bool CheckInSafeArea(int x, int y) =>
        IsInside(x * FixedMath.One, CurCenter.x) && IsInside(y * FixedMath.One, CurCenter.y);

    private bool IsInside(long cell, long center) => cell >= center - CurRadius && cell <= center + CurRadius - FixedMath.One;

    private void InitArea()
    {
        _startCenter = CurCenter = DestCenter = Map.GetCenterPos();
        _startRadius = CurRadius = DestRadius = Math.Max(Map.Size.x, Map.Size.y) / 2;
        CurReduceStep = 0;
        BeginStep();
    }

    // The new area is inside the old one.
    private void BeginStep()
    {
        CurReduceCfg = CurReduceStep < _modeMapCfg.ReduceCfg.Length ? _modeMapCfg.ReduceCfg[CurReduceStep] : null;
        if (CurReduceCfg == null)
            return;

        DestRadius = Math.Min(CurReduceCfg.Radius, _startRadius);
        DestCenter = _startCenter + Random.NextPosInRadius(_startRadius - DestRadius);
    }

    private void UpdateArea()
    {
        if (CurReduceCfg is not { } step)
            return;

        var progress = step.ReduceTimeMs > 0
            ? FixedMath.FixClamp01((Now - step.StartTimeMs) * FixedMath.One / step.ReduceTimeMs)
            : Now < step.StartTimeMs ? 0 : FixedMath.One;
        CurCenter = new(Blend(_startCenter.x, DestCenter.x, progress), Blend(_startCenter.y, DestCenter.y, progress));
        CurRadius = Blend(_startRadius, DestRadius, progress);
        CurSpeed = Now < step.StartTimeMs ? 0 : FixedMath.Quotient((_startRadius - DestRadius) * 1000, step.ReduceTimeMs);
        if (Now < step.StartTimeMs + step.ReduceTimeMs)
            return;

        (_startCenter, _startRadius) = (CurCenter, CurRadius) = (DestCenter, DestRadius);
        CurSpeed = 0;
        CurReduceStep++;
        BeginStep();
    }

    private static long Blend(long from, long to, long progress) => (from * (FixedMath.One - progress) + to * progress) / FixedMath.One;

    private void DamageOutside()
    {
        var progress = FixedMath.Quotient(Now * FixedMath.One, ModeCfg.DamageIncTimeMs);
        var damage = FixedMath.FixLerp(ModeCfg.StartDamagePerSec, ModeCfg.EndDamagePerSec, progress);

        // Units that are created by deaths in this loop are only damaged the next time.
        var count = GameUnitList.Count;
        for (var i = 0; i < count; i++)
        {
            var unit = GameUnitList[i];
            if (!unit.IsAlive)
                continue;

            if (IsSafe(unit.Entity.Transform2D.Pos))
                unit.Entity.Buff.RemoveBuff(ModeCfg.DamageBuffId, null);
            else
                ApplyDamage(unit, damage);
        }
    }

    private bool IsSafe(Vector2d pos) =>
        Math.Abs(pos.x - CurCenter.x) <= CurRadius && Math.Abs(pos.y - CurCenter.y) <= CurRadius;

    private void ApplyDamage(ComGameUnit unit, long damage)
    {
        var entity = unit.Entity;
        if (!entity.Abnormity.Check(EntityAbnormityType.IgnoreDamage))
        {
            var points = ModeCfg.RatioDamage ? FixedMath.FixMul(unit.HpAttr.MaxValue, damage) : damage;
            var attack = new AttackInfo(null, points, 0, DamageType.Real, AttackFlag.None, true);
            unit.BeAttack(ref attack);
        }
        if (ModeCfg.DamageBuffId != 0)
            entity.Buff.AddBuff(ModeCfg.DamageBuffId, 0, null, 1, 0);
    }
}
