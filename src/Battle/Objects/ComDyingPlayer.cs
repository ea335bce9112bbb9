namespace Skirmish.Battle;

/// <summary>Marks the place where a player was knocked out. Teammates who stay there for a while revive the player.</summary>
[ResMeta(typeof(ResDyingPlayer))]
public sealed class ComDyingPlayer : ComTouchTask<ResDyingPlayer>
{
    public Action? ReviveCallback;

    private BattlePlayer? _dyingPlayer;

    /// <summary>Revives the player immediately.</summary>
    public void WakeUp()
    {
        if (Complete())
            Entity.DestroySelf();
    }

    protected override uint RequiredMs => Meta.SaveTimeMs;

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
