/*
 * Each attack start reported by the owner's weapon controller leads to React, from OnStart until
 * OnStop.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions whenever the owner starts an attack.</summary>
[ResMeta(typeof(BaAtkTriggerMeta))]
public sealed class BaAtkTrigger : FunctionBuffAction<BaAtkTriggerMeta>
{
    /// <summary>
    /// Kept in a field because unsubscribing needs the same delegate that was subscribed.
    /// </summary>
    private readonly Action<Weapon> _onAttack;

    public BaAtkTrigger() => _onAttack = _ => React();

    protected override void OnStart() => Owner.WeaponCtrl?.StartOneAttackCallback += _onAttack;
    protected override void OnStop() => Owner.WeaponCtrl?.StartOneAttackCallback -= _onAttack;
}

public class BaAtkTriggerMeta : FunctionBuffActionMeta;
