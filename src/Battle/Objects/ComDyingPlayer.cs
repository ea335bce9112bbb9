namespace Skirmish.Battle;

/// <summary>Marks where a player went down. Friends who stay there bring the player back.</summary>
[ResMeta(typeof(ResDyingPlayer))]
public sealed class ComDyingPlayer : ComTouchTask
{
    public Action? ReviveCallback;

    private ResDyingPlayer _meta = null!;
    private BattlePlayer? _dyingPlayer;

    protected override uint NeedMs => _meta.SaveTimeMs;

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        base.OnInitialize(resMeta, createInfo);
        _meta = (ResDyingPlayer)resMeta!;
        _dyingPlayer = createInfo.OwnerPlayer;
        ReviveCallback = null;
    }

    protected override void OnUninitialize()
    {
        _meta = null!;
        _dyingPlayer = null;
    }

    protected override bool IsValidPlayer(Entity ent) => ent.CampId == Entity.CampId && base.IsValidPlayer(ent);

    protected override bool Complete()
    {
        _dyingPlayer?.Revive(Entity.Transform2D.Pos, _meta.ReviveHpRatio);
        ReviveCallback.Raise();
        return _meta.ReviveDestroy;
    }
}
