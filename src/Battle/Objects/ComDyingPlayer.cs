namespace Skirmish.Battle;

/// <summary>Marks where a player went down. Friends who stay there bring the player back.</summary>
[ResMeta(typeof(ResDyingPlayer))]
public sealed class ComDyingPlayer : ComTouchTask<ResDyingPlayer>
{
    public Action? ReviveCallback;

    private BattlePlayer? _dyingPlayer;

    /// <summary>At once, as if a friend had stayed for long enough.</summary>
    public void WakeUp()
    {
        if (Complete())
            Entity.DestroySelf();
    }

    protected override uint NeedMs => Meta.SaveTimeMs;

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _dyingPlayer = createInfo.OwnerPlayer;
        ReviveCallback = null;
    }

    protected override void OnUninitialize() => _dyingPlayer = null;

    protected override bool IsValidPlayer(Entity ent) => ent.CampId == Entity.CampId && base.IsValidPlayer(ent);

    protected override bool Complete()
    {
        _dyingPlayer?.Revive(Entity.Transform2D.Pos, Meta.ReviveHpRatio);
        ReviveCallback.Raise();
        return Meta.ReviveDestroy;
    }
}
