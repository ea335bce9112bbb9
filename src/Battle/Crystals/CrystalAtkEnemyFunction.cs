namespace Skirmish.Battle;

/// <summary>Runs functions on each unit that the player damages.</summary>
[ResMeta(typeof(CrystalAtkEnemyFunctionMeta))]
public sealed class CrystalAtkEnemyFunction : FunctionCrystal<CrystalAtkEnemyFunctionMeta>
{
    protected override void OnAttach() => Entity!.OwnerPlayer?.AttackCallback += OnAttack;
    protected override void OnDetach() => Entity!.OwnerPlayer?.AttackCallback -= OnAttack;

    private void OnAttack(BattlePlayer player, ComGameUnit unit) => Exec(unit.Entity);
}

public class CrystalAtkEnemyFunctionMeta : FunctionCrystalMeta;
