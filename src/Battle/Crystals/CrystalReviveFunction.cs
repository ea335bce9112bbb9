namespace Skirmish.Battle;

/// <summary>Runs functions on the entity when it is created or revived.</summary>
[ResMeta(typeof(CrystalReviveFunctionMeta))]
public sealed class CrystalReviveFunction : FunctionCrystal<CrystalReviveFunctionMeta>
{
    protected override void OnInitialize() => Player.RoleEntityChangeCallback += OnRoleEntityChange;
    protected override void OnUninitialize() => Player.RoleEntityChangeCallback -= OnRoleEntityChange;
    protected override void OnAttach() => Entity!.Unit!.ReviveCallback += OnRevive;
    protected override void OnDetach() => Entity!.Unit!.ReviveCallback -= OnRevive;

    private void OnRevive(ComGameUnit unit)
    {
        Exec(Entity);
        NotifyTrigger();
    }

    private void OnRoleEntityChange(BattlePlayer player, uint oldRole, uint newRole)
    {
        if (oldRole == 0 && newRole != 0 && Entity?.Unit is { IsAlive: true } unit && player.RoleEntity == Entity)
            OnRevive(unit);
    }
}

public class CrystalReviveFunctionMeta : FunctionCrystalMeta;
