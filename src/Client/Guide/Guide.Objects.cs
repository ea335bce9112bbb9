namespace Skirmish.Client;

/// <content>The objects that a guide has added to the scene and to the screens.</content>
public sealed partial class Guide
{
    private readonly Dictionary<uint, (GridPathIndicator Marks, Vector2d Goal)> _paths = [];
    private readonly Dictionary<uint, SceneNode> _artRes = [];
    private readonly List<ShortVec2> _cells = [];
    private bool _inputForbid;

    /// <summary>Shows the path from the player to a position, and updates it while the player moves.</summary>
    public void AddPathIndicator(uint id, Vector2d goal)
    {
        if (_paths.TryGetValue(id, out var path))
            _paths[id] = path with { Goal = goal };
        else if (GridPathIndicator.Create(GameConfig.Instance.GuidePathIndicatorRes, null, usePool: false) is { } marks)
            _paths[id] = (marks, goal);
    }

    public void RemovePathIndicator(uint id)
    {
        if (_paths.Remove(id, out var path) && path.Marks)
            path.Marks.Destroy(usePool: false);
    }

    /// <summary>Replaces an object with the same id.</summary>
    /// <param name="parent">Null adds the object to the battle's map.</param>
    public SceneNode? AddArtRes(uint id, string path, SceneNode? parent, Vector3 pos)
    {
        RemoveArtRes(id);
        var node = ResourceManagerExt.LoadAndInstantiate(path, parent ? parent : GameStuff.DynRoot, pos, Vector3.One, Quaternion.Identity);
        if (node)
            _artRes[id] = node;
        return node;
    }

    public void RemoveArtRes(uint id)
    {
        if (_artRes.Remove(id, out var node))
            Utility.SafeDestroy(node);
    }

    /// <summary>Blocks all input except for the button that skips the guide.</summary>
    public void SetForbidInput(bool forbid)
    {
        if (forbid == _inputForbid)
            return;
        _inputForbid = forbid;
        if (forbid)
            Pointers.Filter += UIGuideRoot.IsSkipButton;
        else
            Pointers.Filter -= UIGuideRoot.IsSkipButton;
    }

    private void UpdatePaths()
    {
        if (_paths.Count == 0 || GameStuff.HostEntity is not { } entity || GameStuff.GameContext is not { } battle)
            return;
        foreach (var (marks, goal) in _paths.Values)
        {
            var from = entity.Transform2D.Pos;
            battle.Map.Gpf.FindPath(FixedMathUtility.ToShortVec2(from), FixedMathUtility.ToShortVec2(goal), _cells);
            if (marks)
                marks.Refresh(from, goal, _cells);
        }
    }

    private void RemoveObjects()
    {
        foreach (var id in _paths.Keys.ToArray())
            RemovePathIndicator(id);
        foreach (var id in _artRes.Keys.ToArray())
            RemoveArtRes(id);
    }
}
