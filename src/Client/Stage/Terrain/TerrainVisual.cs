/*
 * Places pooled nodes for terrain and decorations. Both public Create overloads lead to the
 * private one, which computes the transform and allocates the node. The constructor then
 * initializes a TerrainPerformer, but only if there is a Terrain; Release uninitializes it before
 * the node is recycled.
 */
namespace Skirmish.Client;

/// <summary>A terrain object in the scene, placed at the center of its cells.</summary>
public sealed class TerrainVisual : IVisual
{
    private readonly SceneNode _node;
    private readonly TerrainPerformer? _performer;

    private TerrainVisual(SceneNode node, Terrain? terrain)
    {
        _node = node;
        if (terrain == null)
            return;

        _performer = node.Get<TerrainPerformer>();
        if (_performer)
            _performer.Initialize(terrain);
    }

    /// <summary>Returns null if the terrain has no template.</summary>
    public static TerrainVisual? Create(Terrain terrain) => Create(terrain.Config, terrain.Def, terrain);

    public static TerrainVisual? Create(Decoration decoration) => Create(decoration.Config, decoration.Def, null);

    public void Changed() { }

    public void Release()
    {
        // Null for decorations, so a performer that was not initialized here is not uninitialized
        // either.
        if (_performer)
            _performer.Uninitialize();
        GameObjectPoolMgr.Recycle(_node);
    }

    private static TerrainVisual? Create(TerrainConfig config, TerrainDefine def, Terrain? terrain)
    {
        // A size of 3 cells has its center at 1.5, so X = 3 with GridX = 3 gives 4.5.
        var center = new Vector2(config.X + def.GridX / 2f, config.Y + def.GridY / 2f);
        var pos = SceneUtility.PixSnap(SceneUtility.LogicToScenePos(center));
        var scale = new Vector3(config.Flag.HasFlag(RotateFlipFlag.FlipX) ? -1 : 1, config.Flag.HasFlag(RotateFlipFlag.FlipY) ? -1 : 1, 1);
        // The masked flag is used as a number of quarter turns, so the numeric value of Rotate
        // matters.
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (int)(config.Flag & RotateFlipFlag.Rotate) * MathF.PI / 2);
        var node = GameObjectPoolMgr.Alloc(def.Res, GameStuff.AreaDivision!.GetRoot(center), pos, scale, rotation);
        if (!node)
            return null;

        SceneUtility.AddZOffset(node);
        return new(node, terrain);
    }
}
