/*
 * Locks the owner's weapons onto the buff's main source and drags the owner towards it until the
 * current weapon's cast distance is reached. A refresh sets the lock again.
 */
namespace Skirmish.Battle;

/// <summary>Makes the owner approach the source and attack it.</summary>
[ResMeta(typeof(BaTauntMeta))]
public sealed class BaTaunt : DragBuffAction<BaTauntMeta>
{
    protected override bool PausesMove => true;

    public override void OnRefresh() => LockOnSource();

    public override void UpdateFrame()
    {
        if (Owner.WeaponCtrl is not { CurrentWeapon: { } weapon } || Source is not { } source
            || source.Transform2D.Pos.Distance(Owner.Transform2D.Pos) <= weapon.CastDistance
            || !Owner.Abnormity.CheckCanMove())
            return;

        var dir = DirTo(source);
        Drag(dir, Owner.Attr.GetAttrValue(AttrType.MoveSpeed));
        Owner.Transform2D.SetDirection(dir, null);
    }

    protected override void OnStart()
    {
        base.OnStart();
        LockOnSource();
    }

    protected override void OnStop()
    {
        // Keeps a lock that has moved to another target. Buff updates MainSource only after
        // stopping the old actions, so Source is still the previous one here.
        if (Owner.WeaponCtrl is { } weapons && Source?.Unit is { } unit && weapons.LockTarget.Value == unit)
            weapons.LockTarget = null;

        base.OnStop();
    }

    private void LockOnSource()
    {
        if (Source?.Unit is { } unit)
            Owner.WeaponCtrl?.LockTarget = unit;
    }
}

public class BaTauntMeta : DragBuffActionMeta;
