namespace Skirmish.Client;

/// <summary>
/// Draws a ring on the ground around every unit that belongs to a side. Friends and enemies differ in colour and in shape. The local
/// player's fighter has the <see cref="MoveIndicator"/> instead.
/// </summary>
public sealed class SideRings : Component
{
    private const int OnGround = -1;

    // For a unit with a radius of 1. An ellipse because of the perspective.
    private static readonly Vector2 Size = new(2.9f, 1.63f);

    private readonly List<SpriteRenderer> _rings = [];
    private readonly Sprite? _friend = AssetStore.Load<Sprite>("AbRes/Indicator/friend");
    private readonly Sprite? _enemy = AssetStore.Load<Sprite>("AbRes/Indicator/enemy");

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext?.GameUnitList is not { } units)
            return;

        while (_rings.Count < units.Count)
            _rings.Add(CreateRing());
        for (var i = 0; i < _rings.Count; i++)
        {
            _rings[i].Enabled = i < units.Count && IsMarked(units[i]);
            if (_rings[i].Enabled)
                Show(_rings[i], units[i].Entity);
        }
    }

    private static bool IsMarked(ComGameUnit unit) =>
        unit is { IsAlive: true, Entity: { CampId: not 0, Performer.IsActiveAndVisable: true } entity } && entity != GameStuff.HostEntity;

    private SpriteRenderer CreateRing()
    {
        var ring = new SceneNode("Ring", SceneNode).Add<SpriteRenderer>();
        ring.SortingLayer = OnGround;
        return ring;
    }

    private void Show(SpriteRenderer ring, Entity entity)
    {
        ring.Color = entity == GameStuff.HostRoleEntity ? CampColors.Own : CampColors.Of(entity.CampId);
        ring.Sprite = entity.CampId == GameStuff.HostCamp ? _friend : _enemy;
        ring.Size = Size * FixedMath.FixToFloat(entity.Physics2D!.Radius);
        ring.SceneNode.Position = entity.GetCurrentGroundPos();
    }
}
