/*
 * Finds the player behind an entity at the start and lets a PlayerKillListener attach to that
 * player until the stop. Each reported kill or assist stores the victim's role entity in a
 * parameter before the action runs.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action for each player killed by the unit's player, or killed with the assistance of that player.</summary>
[ResMeta(typeof(FcMonitorPlayerAssistKillMeta))]
public sealed class FcMonitorPlayerAssistKill : FunctionClip<FcMonitorPlayerAssistKill, FcMonitorPlayerAssistKillMeta>
{
    private readonly PlayerKillListener _kills;

    public FcMonitorPlayerAssistKill() => _kills = new(OnKill);

    public override void OnStart()
    {
        // Nothing is subscribed if the entity has no unit or no owner player. OnStop still works
        // then, because the listener holds no player.
        if (Meta.Ent.GetEntity(Param) is { Unit: not null, OwnerPlayer: { } player })
            _kills.Start(player, Meta.Kill, Meta.Assist);
    }

    public override void OnStop() => _kills.Stop();

    protected override void Warmup(FcMonitorPlayerAssistKillMeta meta, uint skinId) => meta.Action.Warmup(skinId);

    private void OnKill(BattlePlayer player, BattlePlayer victim)
    {
        if (!IsRunning)
            return;

        Param.SetEntity((int)Meta.StoreIdx, victim.RoleEntity);
        Meta.Action.DoAction(this);
    }
}

public class FcMonitorPlayerAssistKillMeta
{
    public FsParamIndex Ent;
    /// <summary>
    /// If this and Assist are both false, the action does not run.
    /// </summary>
    public bool Kill = true;
    public bool Assist;
    public FsParamIndex StoreIdx = FsParamIndex.Invalid;
    public FsAction Action = new();
}
