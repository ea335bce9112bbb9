namespace Skirmish.Battle;

/// <summary>Changes attacks on the owner while the source of the buff is within a guarded angle.</summary>
[ResMeta(typeof(BaDirBeAttackModifyMeta))]
public sealed class BaDirBeAttackModify : AttackBuffAction<BaDirBeAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onBeAttack;

    /// <summary>Null until the buff has had a source.</summary>
    private long? _dirAngle;

    public BaDirBeAttackModify() => _onBeAttack = OnBeAttack;

    /// <summary>Center of the guarded angle.</summary>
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
        if (!Matches(info) || !IsGuardedAgainst(info.Attacker) || !Accepts(Owner, info.Attacker))
            return;

        Modify(ref info, Meta.AddFlag);
        if (Meta.ImmuneDeath)
            info.CanKill = false;
    }

    private bool IsGuardedAgainst(Entity? attacker)
    {
        if (_dirAngle is not { } guardedAngle || Source.GetOwnerEntity() is not { } sourceOwner
            || Meta.OnlySourceTag && attacker.GetOwnerEntity() != sourceOwner)
            return false;

        var difference = FixedMath.Repeat(AngleTo(sourceOwner) - guardedAngle, FixedMath.TwoPi, -FixedMath.Pi);
        return FixedMath.Abs(difference) <= Meta.Angle / 2;
    }

    private long AngleTo(Entity entity) => (entity.Transform2D.Pos - Owner.Transform2D.Pos).Normalized.ToAngle();
}

public class BaDirBeAttackModifyMeta : AttackBuffActionMeta
{
    /// <summary>Added to the flags of the attack.</summary>
    public AttackFlag AddFlag;
    public bool ImmuneDeath;

    /// <summary>Width of the guarded angle.</summary>
    [FixedRad] public long Angle = 1_570_796;

    /// <summary>Guards the side that faces away from the source.</summary>
    public bool Invert;

    /// <summary>Only attacks by the source's owner and its entities.</summary>
    public bool OnlySourceTag = true;
}
