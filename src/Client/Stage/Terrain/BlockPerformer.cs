/*
 * Fades a sprite to half opacity while the locked position is in a rectangle above the node, and
 * back afterwards. The lifecycle callbacks go through SetActive, which registers or removes the
 * updator. While registered, UpdatePresentation moves the alpha by one step per call.
 */
namespace Skirmish.Client;

/// <summary>A high object that becomes transparent while the followed player is behind it.</summary>
public sealed class BlockPerformer : TerrainPerformer, IPresentationUpdator
{
    private const float CoveringAlpha = 0.5f;
    private const float FadePerSecond = 3;

    public float Height = 2;
    public float Width = 2;
    public SpriteRenderer Sprite;

    private Vector2 _pos;
    private bool _active;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public void UpdatePresentation()
    {
        if (GameStuff.LockEntity == null)
            return;

        var offset = GameStuff.LockPos.Flat - _pos;
        var target = offset.Y > 0 && offset.Y < Height && Math.Abs(offset.X) < Width / 2 ? CoveringAlpha : 1;
        // The exact comparison works because the clamp below returns the target itself once it is
        // within one step.
        if (Sprite.Color.a == target)
            return;

        // Fading from 1 to 0.5 takes about 0.17 seconds; a step of 1 gets there in one call.
        var step = GameStuff.LowFps ? 1 : FadePerSecond * GameStuff.DeltaTime;
        Sprite.Color = Color.White with { a = Math.Clamp(target, Sprite.Color.a - step, Sprite.Color.a + step) };
    }

    protected override void OnInitialize() => SetActive(Enabled && SceneNode.Active);

    protected override void OnUninitialize() => SetActive(false);

    protected override void OnEnable() => SetActive(true);

    protected override void OnDisable() => SetActive(false);

    private void SetActive(bool active)
    {
        // Enabling has no effect while Terrain is null, so OnInitialize catches up. The second
        // check prevents registering twice.
        if (Terrain == null || _active == active)
            return;

        _active = active;
        // Read only when the state changes, so moving an active object does not move its covering
        // area.
        _pos = SceneNode.Position.Flat;
        if (active)
            GameStuff.AddPresentationUpdator(this);
        else
            GameStuff.RemovePresentationUpdator(this);
    }
}
