namespace Skirmish.Battle;

/// <summary>Changes attacks on its owner while whoever gave the buff is on the guarded side.</summary>
[ResMeta(typeof(BaDirBeAttackModifyMeta))]
public sealed class BaDirBeAttackModify : AttackBuffAction<BaDirBeAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onBeAttack;

    /// <summary>None until there was a source to look at.</summary>
    private long? _dirAngle;

    public BaDirBeAttackModify() => _onBeAttack = OnBeAttack;

    /// <summary>The middle of the guarded side.</summary>
    public long DirAngle => _dirAngle ?? 0;
    public bool IsInvert => Meta.Invert;

    public override void OnRefresh()
    {
        if (Source != null)
            _dirAngle = AngleTo(Source) + (Meta.Invert ? FixedMath.Pi : 0);
    }

    protected override void OnStart()
    {
        _dirAngle = null;
        OnRefresh();
        Owner.Unit?.BeAttackModifiers += _onBeAttack;
    }

    protected override void OnStop() => Owner.Unit?.BeAttackModifiers -= _onBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!Fits(info) || !IsGuardedAgainst(info.Attacker) || !Accepts(Owner, info.Attacker))
            return;

        Modify(ref info, Meta.AddFlag);
        if (Meta.ImmuneDeath)
            info.CanKill = false;
    }

    private bool IsGuardedAgainst(Entity? attacker)
    {
        if (_dirAngle is not { } guarded || Source.GetOwnerEntity() is not { } giver
            || Meta.OnlySourceTag && attacker.GetOwnerEntity() != giver)
            return false;

        var difference = FixedMath.Repeat(AngleTo(giver) - guarded, FixedMath.TwoPi, -FixedMath.Pi);
        return FixedMath.Abs(difference) <= Meta.Angle / 2;
    }

    private long AngleTo(Entity entity) => (entity.Transform2D.Pos - Owner.Transform2D.Pos).Normalized.ToAngle();
}

public class BaDirBeAttackModifyMeta : AttackBuffActionMeta
{
    /// <summary>Added to those of the attack.</summary>
    public AttackFlag AddFlag;
    public bool ImmuneDeath;

    /// <summary>The width of the guarded side.</summary>
    [FixedRad] public long Angle = 1_570_796;

    /// <summary>Guards the side away from whoever gave the buff.</summary>
    public bool Invert;

    /// <summary>Only attacks by whoever gave the buff, and by what is theirs.</summary>
    public bool OnlySourceTag = true;
}
