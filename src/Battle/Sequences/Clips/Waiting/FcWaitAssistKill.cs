namespace Skirmish.Battle;

/// <summary>Waits until an entity's player kills another player, or assists in that.</summary>
[ResMeta(typeof(FcWaitAssistKillMeta))]
public sealed class FcWaitAssistKill : WaitClip<FcWaitAssistKill, FcWaitAssistKillMeta>
{
    private readonly PlayerKillListener _kills;

    public FcWaitAssistKill() => _kills = new(OnKill);

    protected override void StartWaiting()
    {
        if (Meta.Ent.GetEntity(Param)?.OwnerPlayer is { } player)
            _kills.Start(player, Meta.Kill, Meta.Assist);
        else
            Fail();
    }

    protected override void StopWaiting() => _kills.Stop();

    private void OnKill(BattlePlayer player, BattlePlayer victim)
    {
        if (IsWaiting)
            Succeed();
    }
}

public class FcWaitAssistKillMeta : EntityWaitClipMeta
{
    public bool Kill = true;
    public bool Assist;
}
