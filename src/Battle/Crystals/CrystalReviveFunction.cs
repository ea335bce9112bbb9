namespace Skirmish.Battle;

/// <summary>Runs functions on the entity when it is created or revived.</summary>
[ResMeta(typeof(CrystalReviveFunctionMeta))]
public sealed class CrystalReviveFunction : FunctionCrystal<CrystalReviveFunctionMeta>
{
    private int _lastFrame;

    protected override void OnInitialize()
    {
        _lastFrame = -1;
        Player.RoleEntityChangeCallback += OnRoleEntityChange;
    }

    protected override void OnUninitialize() => Player.RoleEntityChangeCallback -= OnRoleEntityChange;
    protected override void OnAttach() => Entity!.Unit!.ReviveCallback += OnRevive;
    protected override void OnDetach() => Entity!.Unit!.ReviveCallback -= OnRevive;

    // The first entity of a player can be created and revived in the same frame.
    private void OnRevive(ComGameUnit unit)
    {
        var frame = Context.FrameSynchr.CurrentFrame;
        if (frame == _lastFrame)
            return;

        _lastFrame = frame;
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
