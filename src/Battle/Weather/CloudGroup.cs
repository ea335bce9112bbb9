/*
 * Keeps a number of clouds that is set on initialize from the size of the area and a random
 * density. A cloud that finishes its path is reused and enters again from the edge. Paths are
 * calculated in coordinates that start at 0 in the corner of the margin, and are shifted by
 * BoundOffset into map coordinates at the end. If lightning is enabled, OnUpdateFrame also checks
 * the clouds that are due. Random values come from Context.Random, so an added or reordered draw
 * shifts the later ones.
 */
namespace Skirmish.Battle;

/// <summary>Clouds that move over the map and a margin around it. They may cause lightning.</summary>
public sealed class CloudGroup : WeatherItem<CloudGroup, CloudConfig>
{
    public const long BoundOffsetX = 12_000_000;
    public const long BoundOffsetY = 6_000_000;

    private static readonly Vector2d BoundOffset = new(BoundOffsetX, BoundOffsetY);

    private readonly List<Cloud> _clouds = [];
    private readonly EntityCreateInfo _lightning = new();
    private long _width;
    private long _height;

    public IReadOnlyList<Cloud> Clouds => _clouds;

    private IRandom Random => Context.Random;
    private static WeatherConfig Config => GameConfig.Instance.Weather;

    public override void OnInitialize()
    {
        _width = Context.Map.Width * FixedMath.One + 2 * BoundOffsetX;
        _height = Context.Map.Height * FixedMath.One + 2 * BoundOffsetY;
        var density = Random.NextLong(Meta.Density.Min, Meta.Density.Max);
        // Rounded down, so a small area may have no clouds. An area of 100 by 60 at a density of
        // 0.005 gives 30.
        var count = FixedMath.FixFloorToInt(FixedMath.FixMul(FixedMath.FixMul(_width, _height), density));
        for (var i = 0; i < count; i++)
        {
            var cloud = new Cloud(Context);
            _clouds.Add(cloud);
            SetRandomPath(cloud, fromEdge: false);
        }

        if (Meta.LtnProb <= 0)
            return;

        // The first check falls anywhere between now and the longest interval, which spreads the
        // clouds out. Later intervals keep to the minimum too.
        foreach (var cloud in _clouds)
            cloud.NextLighteningFrame = GetFrameAfter(Random.NextInt(Meta.LtnItvl.Max));
    }

    public override void OnUninitialize()
    {
        foreach (var cloud in _clouds)
            cloud.Uninitialize();

        _clouds.Clear();
    }

    public override void OnUpdateFrame()
    {
        foreach (var cloud in _clouds)
        {
            if (cloud.Finished)
                SetRandomPath(cloud, fromEdge: true);
        }

        if (Meta.LtnProb <= 0)
            return;

        foreach (var cloud in _clouds)
        {
            if (Context.FrameSynchr.CurrentFrame >= cloud.NextLighteningFrame)
                TryCreateLightning(cloud);
        }
    }

    /// <summary>
    /// Sets a new random path for the cloud. It starts at the edge of the area, or at a random position for the initial clouds.
    /// </summary>
    private void SetRandomPath(Cloud cloud, bool fromEdge)
    {
        var start = new Vector2d(Random.NextLong(_width), Random.NextLong(_height));
        var angle = Random.NextLong(FixedMath.TwoPi);
        var dir = Vector2d.CreateRotation(angle);
        var length = GetEndDist(start, dir);
        var end = start + dir.FixMul(length);
        if (fromEdge)
        {
            // Extends the path backwards to the edge, so that it still passes through the random
            // point. The length must grow with it, or the cloud would move faster than its speed.
            var distanceBefore = GetEndDist(start, -dir);
            start -= dir.FixMul(distanceBefore);
            length += distanceBefore;
        }

        var scale = Random.NextLong(Meta.Scale.Min, Meta.Scale.Max);
        var speed = Random.NextLong(Meta.Speed.Min, Meta.Speed.Max);
        // Length divided by speed is in seconds, which become milliseconds and then frames. A
        // length of 30 at a speed of 0.5 takes 60 seconds, or 1200 frames of 50 ms.
        var frames = (int)(FixedMath.FixDiv(length, speed) * 1000 / FixedMath.One) / Context.FrameSynchr.MsPerFrame;
        // Whether the random angle is even serves as the coin flip for FlipX, without another
        // draw.
        cloud.ResetPos(start - BoundOffset, end - BoundOffset, scale, angle % 2 == 0, frames);
    }

    /// <summary>Returns the distance from a position to the edge of the area, in the given direction.</summary>
    private long GetEndDist(Vector2d pos, Vector2d dir) =>
        Math.Min(GetEndDist(pos.x, dir.x, _width), GetEndDist(pos.y, dir.y, _height));

    /// <summary>
    /// The distance along the path until it leaves the area on one axis: with size 100, position 30
    /// and direction 0.5 it is 140, with -0.5 it is 60. If the path never meets the edge on this
    /// axis, the maximum lets the other axis decide.
    /// </summary>
    private static long GetEndDist(long pos, long dir, long size)
    {
        if (dir < 0 && pos >= 0)
            return FixedMath.FixDiv(pos, -dir);

        return dir > 0 && pos < size ? FixedMath.FixDiv(size - pos, dir) : long.MaxValue;
    }

    private void TryCreateLightning(Cloud cloud)
    {
        if (Random.NextLong(FixedMath.One) < Meta.LtnProb)
        {
            // Larger clouds scatter their lightning over a larger radius.
            var radius = FixedMath.FixMul(Config.LtnRadius, cloud.Scale);
            _lightning.ResId = Config.LtnEntResId;
            _lightning.Pos = cloud.CurPos + Random.NextPosInRadius(radius);
            Context.EntityMgr.CreateEntity(_lightning);
        }

        // The next check is scheduled whether or not there was lightning; otherwise the cloud
        // would be checked again in the next frame.
        cloud.NextLighteningFrame = GetFrameAfter(Random.NextInt(Meta.LtnItvl.Min, Meta.LtnItvl.Max));
    }

    /// <summary>
    /// Rounds down to whole frames, so a time shorter than one frame gives the current frame.
    /// </summary>
    private int GetFrameAfter(int ms) => Context.FrameSynchr.CurrentFrame + ms / Context.FrameSynchr.MsPerFrame;
}
