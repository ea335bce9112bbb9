/*
 * Displays a terrain object from the caller's record and registers its cells in a shared
 * dictionary. Init takes the record and fills the cells, ReloadTerrain loads the model, and
 * DoUpdate moves the node to the record's cell and writes rotation and flips back as flags. Call
 * Unfill before the record's position or id changes and Fill afterwards, because both compute the
 * cells from the current record.
 */
namespace Skirmish.Client;

/// <summary>A terrain object. It is moved by changing its record, and the node follows.</summary>
public sealed class TerrainConfigWrapper : MapConfigItemWrapper
{
    /// <summary>The terrain object on each cell. Null outside of map editors.</summary>
    public static Dictionary<IntVec2, TerrainConfigWrapper>? ConfigDict;

    public RotateAngle Rotate;
    public bool FlipX, FlipY;

    private bool _filled;
    private SceneNode? _model;

    public override MapConfigItemLayer Layer => MapConfigItemLayer.Terrain;
    public TerrainConfig? Config { get; private set; }
    public TerrainDefine? TerrainDefine => Config == null ? null : ResMetaManager<TerrainDefine>.Instance.GetRes(Config.Id);

    public void Init(TerrainConfig cfg)
    {
        // Must come before Config is replaced, as the old record tells which cells to remove.
        Unfill();
        Config = cfg;
        // The rotation bits have the values of RotateAngle, so the casts here and in DoUpdate need
        // no shift.
        Rotate = (RotateAngle)(cfg.Flag & RotateFlipFlag.Rotate);
        FlipX = cfg.Flag.HasFlag(RotateFlipFlag.FlipX);
        FlipY = cfg.Flag.HasFlag(RotateFlipFlag.FlipY);
        PlaceAtCell(cfg);
        Fill();
    }

    /// <summary>Adds the object to <see cref="ConfigDict"/>, for each of its cells.</summary>
    public void Fill()
    {
        if (_filled || ConfigDict == null || Config == null)
            return;

        _filled = true;
        // Where objects overlap, the one filled last takes the cell.
        foreach (var cell in GetUsedGrids(Config.X, Config.Y, TerrainDefine))
            ConfigDict[cell] = this;
    }

    public void Unfill()
    {
        if (!_filled || ConfigDict == null || Config == null)
            return;

        _filled = false;
        foreach (var cell in GetUsedGrids(Config.X, Config.Y, TerrainDefine))
            ConfigDict.Remove(cell);
    }

    /// <summary>Returns the cells of an object at this position, column by column.</summary>
    public static IEnumerable<IntVec2> GetUsedGrids(int x, int y, TerrainDefine? def)
    {
        if (def == null)
            yield break;

        var masked = def.FillType != TerrainFillType.Full;
        // The mask has MaxGridCount bits per row. Without this limit, i = MaxGridCount in row 0
        // would read the first bit of row 1.
        var maxSize = masked ? TerrainDefine.MaxGridCount : int.MaxValue;
        for (var i = 0; i < Math.Min(def.GridX, maxSize); i++)
        {
            for (var j = 0; j < Math.Min(def.GridY, maxSize); j++)
            {
                if (!masked || Utility.GetBitTrue(def.GridMask, i + j * TerrainDefine.MaxGridCount))
                    yield return new(x + i, y + j);
            }
        }
    }

    public void ReloadTerrain()
    {
        DestroyNow(_model);
        _model = null;
        if (TerrainDefine is { } def)
        {
            _model = ResourceManagerExt.LoadAndInstantiate(def.Res, SceneNode);
            if (_model)
            {
                // The node stays at the corner of the object's first cell, and the model goes to
                // the middle of its area, for 3 x 2 cells at (1.5, 1). DoUpdate therefore turns
                // and flips the model around that point.
                _model.LocalPosition = SceneUtility.LogicToScenePos(new Vector2(def.GridX, def.GridY) / 2)
                    + new Vector3(0, 0, SceneUtility.GetZOffset(_model));
                if (_model.Get<TerrainPerformer>() is { } performer)
                    performer.RefreshFromTerrainDefine(def);
            }
            else
                Log.Warning($"terrain res error: {def.Res} {def.ResId}");
        }
        DoUpdate();
    }

    public override void DoUpdate()
    {
        if (Config == null)
            return;

        PlaceAtCell(Config);
        if (_model)
        {
            _model.LocalAngle = 90 * (int)Rotate;
            _model.LocalScale = new(FlipX ? -1 : 1, FlipY ? -1 : 1, 1);
        }
        // Rebuilt from the fields alone, so change Rotate, FlipX and FlipY rather than the flag,
        // which is overwritten here.
        Config.Flag = (RotateFlipFlag)Rotate | (FlipX ? RotateFlipFlag.FlipX : 0) | (FlipY ? RotateFlipFlag.FlipY : 0);
    }

    /// <summary>Changes only the record. <see cref="DoUpdate"/> moves the node.</summary>
    public override void Move(int dx, int dy)
    {
        if (Config != null)
            (Config.X, Config.Y) = (Config.X + dx, Config.Y + dy);
    }

    public static string GetName(int x, int y) => $"terrain_{x}_{y}";

    /// <summary>
    /// Keeps the dictionary from holding on to a destroyed object.
    /// </summary>
    protected override void OnDestroy() => Unfill();

    private void PlaceAtCell(TerrainConfig cfg) =>
        SceneNode.Place(SceneNode.Parent, SceneUtility.LogicToScenePos(new Vector2(cfg.X, cfg.Y)), Vector3.One, Quaternion.Identity);
}
