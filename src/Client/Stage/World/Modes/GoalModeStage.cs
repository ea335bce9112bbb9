namespace Skirmish.Client;

/// <summary>Shows the local player the path to the goal while they carry the object that must be delivered.</summary>
public abstract class GoalModeStage : ModeStage
{
    private const double ShowPathInterval = 1.5;
    private const string PathEffectRes = "AbRes/Effects/path_arrow";

    private readonly List<Vector3> _points = [];
    private readonly List<ShortVec2> _cells = [];
    private double _lastPathTime;

    /// <summary>The goal that the player has to reach. Null while they carry nothing.</summary>
    protected abstract Entity? Goal { get; }

    public override void Initialize()
    {
        _lastPathTime = 0;
        Warmupper.WarmupArtRes(PathEffectRes, 0, 1);
    }

    public override void UpdatePresentation()
    {
        if (Clock.RealTime - _lastPathTime <= ShowPathInterval || GameStuff.HostEntity is not { } host || Goal is not { } goal)
            return;

        _lastPathTime = Clock.RealTime;
        var (from, to) = (host.Transform2D.Pos, goal.Transform2D.Pos);
        _cells.Clear();
        host.GameContext.Map.Gpf.FindPath(FixedMathUtility.ToShortVec2(from), FixedMathUtility.ToShortVec2(to), _cells);
        _points.Clear();
        _points.Add(SceneUtility.LogicToScenePos(from));
        foreach (var cell in _cells)
            _points.Add(new(cell.x + 0.5f, cell.y + 0.5f, 0));
        _points.Add(SceneUtility.LogicToScenePos(to));

        var arrows = GridPathIndicator2.Create(PathEffectRes, GameStuff.DynRoot, usePool: true);
        if (arrows)
            arrows.Show(_points);
    }
}
