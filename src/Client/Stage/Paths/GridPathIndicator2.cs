namespace Skirmish.Client;

/// <summary>Shows a path once: arrows appear along it one after another and fade out. Destroys itself afterwards.</summary>
public sealed class GridPathIndicator2 : PrefabInstance<GridPathIndicator2>
{
    /// <summary>The pool of arrows, which limits how many are visible at the same time.</summary>
    public SpriteRenderer[] Sprites = [];

    /// <summary>Seconds for which each arrow is visible.</summary>
    public float LoopTime = 1;

    /// <summary>The interval between two arrows in seconds, and their distance in units.</summary>
    public float Itvl = 0.5f, StepDist = 2;

    /// <summary>An arrow's alpha during its time.</summary>
    public AnimationCurve FadeAnim = new(new(0, 0), new(0.2f, 1), new(1, 0));

    private readonly List<Vector3> _pathNodes = [];
    private readonly List<SpriteRenderer> _activeNodes = [];
    private readonly Stack<SpriteRenderer> _deactiveNodes = [];
    private float _time;
    private int _showCnt;
    private int _nodeIdx;
    private float _leftDist;
    private Vector3 _lastPos;

    public void Show(List<Vector3> path)
    {
        _time = 0;
        _showCnt = 0;
        _nodeIdx = 0;
        _leftDist = 0;
        _activeNodes.Clear();
        _deactiveNodes.Clear();
        foreach (var sprite in Sprites)
        {
            sprite.SceneNode.SetActive(false);
            _deactiveNodes.Push(sprite);
        }

        _pathNodes.Clear();
        _pathNodes.AddRange(path);
        if (path.Count > 1)
            _lastPos = 2 * path[0] - path[1];
        Smooth();
    }

    /// <summary>Reuses the oldest arrow if all are in use.</summary>
    public void AddNode(Vector3 pos, Quaternion rot)
    {
        if (Sprites.Length == 0)
            return;

        if (!_deactiveNodes.TryPop(out var sprite))
        {
            sprite = _activeNodes[0];
            _activeNodes.RemoveAt(0);
        }
        _activeNodes.Add(sprite);
        sprite.SceneNode.SetActive(true);
        sprite.SceneNode.Position = pos;
        sprite.SceneNode.Rotation = rot;
        _showCnt++;
    }

    protected override void OnLateUpdate()
    {
        _time += Clock.DeltaTime;
        if (_nodeIdx >= _pathNodes.Count - 1 && _time >= _showCnt * Itvl + LoopTime)
        {
            Destroy(usePool: true);
            return;
        }
        while (_nodeIdx < _pathNodes.Count - 1 && _time >= _showCnt * Itvl)
            Step();
        Fade();
    }

    /// <summary>Rounds off corners, by at most one unit. Skips points where the path reverses its direction.</summary>
    private void Smooth()
    {
        for (var i = 1; i < _pathNodes.Count - 1; i++)
        {
            var (previous, current, next) = (_pathNodes[i - 1], _pathNodes[i], _pathNodes[i + 1]);
            var chord = next - previous;
            if (chord == Vector3.Zero)
                continue;

            var direction = Vector3.Normalize(chord);
            var correction = previous + direction * Vector3.Dot(direction, current - previous) - current;
            _pathNodes[i] += correction.Length() < 1 ? correction : Vector3.Normalize(correction);
        }
    }

    private void Step()
    {
        _leftDist += StepDist > 0 ? StepDist : 2;
        for (; _nodeIdx < _pathNodes.Count - 1; _nodeIdx++)
        {
            var (from, to) = (_pathNodes[_nodeIdx], _pathNodes[_nodeIdx + 1]);
            var length = Vector3.Distance(from, to);
            if (_leftDist < length)
            {
                var pos = Vector3.Lerp(from, to, _leftDist / length);
                var direction = pos - _lastPos;
                _lastPos = pos;
                AddNode(pos, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X)));
                return;
            }
            _leftDist -= length;
        }
    }

    /// <summary>Sets the alpha of each arrow by its age. In addition, the whole path fades out during the first second.</summary>
    private void Fade()
    {
        var commonAlpha = Math.Clamp(1 - _time, 0, 1);
        for (var i = 0; i < _activeNodes.Count; i++)
        {
            var age = Math.Clamp((_time - Itvl * (i + _showCnt - _activeNodes.Count)) / LoopTime, 0, 1);
            _activeNodes[i].Color = _activeNodes[i].Color with { a = FadeAnim.Evaluate(age) * commonAlpha };
        }
    }
}
