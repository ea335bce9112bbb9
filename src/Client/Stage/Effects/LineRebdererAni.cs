using System.Runtime.InteropServices;

namespace Skirmish.Client;

/// <summary>An animated line that trails behind its node, such as a whip, a tail or a streamer.</summary>
public sealed class LineRebdererAni : Component
{
    public LineRenderer Line;

    /// <summary>The number of points.</summary>
    public int lengthOfLineRenderer = 20;

    /// <summary>Amplitudes of the random jitter and of the periodic sway, along the line and across it.</summary>
    public Vector2 SuiJi;
    public Vector2 PingPong;

    /// <summary>Fraction of the remaining distance that each point moves per second.</summary>
    public float GenSuiSpeed = 3;

    /// <summary>Angular speed of the sway, in radians per second.</summary>
    public float RaoDongSpeed = 0.1f;

    /// <summary>If true, the line scales with the node.</summary>
    public bool Scale = true;

    /// <summary>The length of the line at rest.</summary>
    public float DingDianJuli = 1;

    private readonly List<Vector3> _posDian = [];

    public void Refresh()
    {
        if (lengthOfLineRenderer < 1)
            return;

        var direction = Vector3.Transform(Vector3.UnitX, SceneNode.Rotation);
        var scale = Scale ? SceneNode.WorldScale.X : 1;
        var step = direction * (DingDianJuli * scale / Math.Max(lengthOfLineRenderer - 1, 1));
        Resize(step);

        var follow = Math.Clamp(Clock.DeltaTime * GenSuiSpeed, 0, 1);
        _posDian[0] = SceneNode.Position;
        for (var i = 1; i < _posDian.Count; i++)
        {
            var sway = PingPong * (MathF.Sin(i + (float)Clock.Time * RaoDongSpeed) * Math.Min(1, scale) * scale);
            var jitter = new Vector2(Jitter(SuiJi.X), Jitter(SuiJi.Y)) * scale;
            var target = _posDian[i - 1] + step + OffsetAlong(direction, sway);
            _posDian[i] = Vector3.Lerp(_posDian[i], target, follow) + OffsetAlong(direction, jitter);
        }
        Line.SetPoints(CollectionsMarshal.AsSpan(_posDian));
    }

    protected override void OnCreate() => Line.InWorld = true;

    /// <summary>Starts as a straight line.</summary>
    protected override void OnEnable()
    {
        _posDian.Clear();
        Refresh();
    }

    protected override void OnLateUpdate()
    {
        if (Line.IsSeen || SceneNode.Moved)
            Refresh();
        SceneNode.Moved = false;
    }

    private static Vector3 OffsetAlong(Vector3 direction, Vector2 offset) =>
        direction * offset.X + new Vector3(-direction.Y, direction.X, 0) * offset.Y;

    private static float Jitter(float amplitude) => (2 * Random.Shared.NextSingle() - 1) * amplitude;

    /// <summary>Adjusts the number of points. Added points start at the end of the line, or form a straight line if it is new.</summary>
    private void Resize(Vector3 step)
    {
        var isNew = _posDian.Count == 0;
        if (isNew)
            _posDian.Add(SceneNode.Position);
        while (_posDian.Count < lengthOfLineRenderer)
            _posDian.Add(isNew ? _posDian[^1] + step : _posDian[^1]);
        CollectionsMarshal.SetCount(_posDian, lengthOfLineRenderer);
    }
}
