namespace Skirmish.Client;

/// <summary>A path on the grid, placed at its first cell. Changes the record directly.</summary>
public sealed class MapGridPathInfoWrapper : MapConfigItemWrapper
{
    public override MapConfigItemLayer Layer => MapConfigItemLayer.Path;
    public GridPathInfo? Config { get; private set; }

    private IntVec2 Cell => new((int)SceneNode.Position.X, (int)SceneNode.Position.Y);

    public void Reload(GridPathInfo cfg)
    {
        Config = cfg;
        DoUpdate();
    }

    public override void DoUpdate()
    {
        if (Config == null)
            return;

        SceneNode.ObjectName = $"[路径: {Config.Id}]";
        if (Config.NodeList.Count > 0)
            SceneNode.Position = new(Config.NodeList[0].x + 0.5f, Config.NodeList[0].y + 0.5f, 0);
    }

    /// <summary>Moves the first cell of the path to where the object was dragged.</summary>
    public override void ShowDebugInfo()
    {
        if (Config == null)
            return;

        if (Config.NodeList.Count > 0)
            Config.NodeList[0] = Cell;
        else
            Config.NodeList.Add(Cell);
        DoUpdate();
    }

    public void Reverse()
    {
        if (Config == null)
            return;

        Config.NodeList.Reverse();
        if (Config.NodeList.Count == 0)
            Config.NodeList.Add(Cell);
        DoUpdate();
    }
}
