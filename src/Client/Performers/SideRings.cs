namespace Skirmish.Client;

/// <summary>
/// A ring around everyone's feet tells their side by colour and by form: friends have a plain one, enemies one with points. The
/// player's own hero has the <see cref="MoveIndicator"/>.
/// </summary>
public sealed class SideRings : Component
{
    private const int OnGround = -1;

    // Wider than high, as the ground is seen.
    private static readonly Vector2 Size = new(1.3f, 0.73f);

    private readonly List<SpriteRenderer> _rings = [];
    private readonly Sprite? _friend = AssetStore.Load<Sprite>("AbRes/Indicator/friend");
    private readonly Sprite? _enemy = AssetStore.Load<Sprite>("AbRes/Indicator/enemy");

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext?.PlayerMgr.PlayerList is not { } players)
            return;

        while (_rings.Count < players.Count)
            _rings.Add(CreateRing());
        for (var i = 0; i < players.Count; i++)
            Show(_rings[i], players[i].CtrlEntity);
    }

    private SpriteRenderer CreateRing()
    {
        var ring = new SceneNode("Ring", SceneNode).Add<SpriteRenderer>();
        (ring.SortingLayer, ring.Size) = (OnGround, Size);
        return ring;
    }

    private void Show(SpriteRenderer ring, Entity? entity)
    {
        ring.Enabled = entity != GameStuff.HostEntity && entity is { Unit.IsAlive: true, Performer.IsActiveAndVisable: true };
        if (!ring.Enabled)
            return;

        ring.Color = CampColors.Of(entity!.CampId);
        ring.Sprite = entity.CampId == GameStuff.HostCamp ? _friend : _enemy;
        ring.SceneNode.Position = entity.GetCurrentGroundPos();
    }
}
