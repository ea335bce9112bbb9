using System.Runtime.InteropServices;

namespace Skirmish.Client;

/// <summary>A strand that hangs off its node to the right and lags behind it: a whip, a tail, a streamer.</summary>
public sealed class LineRebdererAni : Component
{
    public LineRenderer Line;

    /// <summary>Points of the line.</summary>
    public int lengthOfLineRenderer = 20;

    /// <summary>How far it jitters and sways, along the strand and across it.</summary>
    public Vector2 SuiJi;
    public Vector2 PingPong;

    /// <summary>The share of its way to where it belongs that each point makes in a second.</summary>
    public float GenSuiSpeed = 3;

    /// <summary>How fast it sways, in radians a second.</summary>
    public float RaoDongSpeed = 0.1f;

    /// <summary>Grows with the node.</summary>
    public bool Scale = true;

    /// <summary>The length at rest.</summary>
    public float DingDianJuli = 1;

    private readonly List<Vector3> _posDian = [];

    public void Refresh()
    {
        if (lengthOfLineRenderer < 1)
            return;

        var way = Vector3.Transform(Vector3.UnitX, SceneNode.Rotation);
        var scale = Scale ? SceneNode.WorldScale.X : 1;
        var step = way * (DingDianJuli * scale / Math.Max(lengthOfLineRenderer - 1, 1));
        Resize(step);

        var follow = Math.Clamp(Clock.Step * GenSuiSpeed, 0, 1);
        _posDian[0] = SceneNode.Position;
        for (var i = 1; i < _posDian.Count; i++)
        {
            var sway = PingPong * (MathF.Sin(i + (float)Clock.Time * RaoDongSpeed) * Math.Min(1, scale) * scale);
            var jitter = new Vector2(Jitter(SuiJi.X), Jitter(SuiJi.Y)) * scale;
            var target = _posDian[i - 1] + step + Along(way, sway);
            _posDian[i] = Vector3.Lerp(_posDian[i], target, follow) + Along(way, jitter);
        }
        Line.SetPoints(CollectionsMarshal.AsSpan(_posDian));
    }

    protected override void OnCreate() => Line.InWorld = true;

    /// <summary>Begins straight.</summary>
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

    private static Vector3 Along(Vector3 way, Vector2 offset) => way * offset.X + new Vector3(-way.Y, way.X, 0) * offset.Y;

    private static float Jitter(float most) => (2 * Random.Shared.NextSingle() - 1) * most;

    /// <summary>New points begin where the strand ended; a new strand is straight.</summary>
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
