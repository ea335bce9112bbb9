/*
 * Draws a simulated cloud on its way from start to end. The constructor registers the object for
 * presentation updates, and Release unregisters it before the node returns to the pool, so that no
 * update moves a recycled node. Changed applies scale and flip, UpdatePresentation position and
 * alpha.
 */
namespace Skirmish.Client;

/// <summary>A cloud that moves over the map and fades out before the edge.</summary>
public sealed class CloudPerformer : IVisual, IPresentationUpdator
{
    // The distance within which a cloud fades, in cells.
    private const float FadeLength = 2;

    private readonly Cloud _cloud;
    private readonly SceneNode _node;
    private readonly SpriteRenderer? _sprite;

    private CloudPerformer(Cloud cloud, SceneNode node)
    {
        _cloud = cloud;
        _node = node;
        _sprite = node.Get<SpriteRenderer>();
        GameStuff.AddPresentationUpdator(this);
    }

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    /// <summary>Returns null if the template does not exist.</summary>
    public static CloudPerformer? Create(Cloud cloud) =>
        GameObjectPoolMgr.Alloc(GameConfig.Instance.Weather.CloudRes, GameStuff.DynRoot) is { } node ? new(cloud, node) : null;

    public void Changed()
    {
        var scale = FixedMath.FixToFloat(_cloud.Scale);
        _node.LocalScale = new(_cloud.FlipX ? -scale : scale, scale, scale);
    }

    public void Release()
    {
        GameStuff.RemovePresentationUpdator(this);
        GameObjectPoolMgr.Recycle(_node);
    }

    public void UpdatePresentation()
    {
        // FrameProgress smooths the motion between logic frames: (30 + 0.5) / 100 gives 0.305.
        // Without a duration, the cloud is at its end.
        var progress = _cloud.TotalFrame > 0 ? (_cloud.CurFrame + GameStuff.FrameProgress) / _cloud.TotalFrame : 1;
        var pos = Vector2.Lerp(_cloud.Start.ToVector2(), _cloud.End.ToVector2(), Math.Clamp(progress, 0, 1));
        _node.LocalPosition = new(pos, 0);
        if (!_sprite)
            return;

        var map = BattleHost.Context!.Map;
        // Negative inside the map, where it is the distance to the nearest edge. With a
        // CloudFadeDist of 1, alpha is 1 up to -1, 0.5 at 0, and 0 from 1 on.
        var outside = Math.Max(Math.Max(-pos.X, pos.X - map.Width), Math.Max(-pos.Y, pos.Y - map.Height));
        _sprite.Color = _sprite.Color with { a = Math.Clamp(1 - (outside + GameConfig.Instance.Weather.CloudFadeDist) / FadeLength, 0, 1) };
    }
}
