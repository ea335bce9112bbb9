namespace Skirmish.Client;

/// <content>Creates the ground of the map: one tile per cell, and edges at its borders.</content>
public sealed partial class GameWorld
{
    private static readonly int Surface = SortingLayers.ValueOf("Surface");

    public bool AddSpriteMesh(string? resKey, Vector3 pos, Vector3 scale, Quaternion rot, bool flipX, bool flipY)
    {
        var template = ResourceManager.Load(resKey);
        var renderer = template ? template.GetBelow<SpriteRenderer>(inactive: true) : null;
        if (!renderer || !renderer.Sprite)
            return false;

        AddAt(new()
        {
            Sprite = renderer.Sprite,
            Shader = renderer.SharedMaterial ? renderer.SharedMaterial.Shader : null,
            SortingLayer = renderer.SortingLayer,
            SortingOrder = renderer.SortingOrder,
        }, pos, scale, rot, flipX, flipY);
        return true;
    }

    public bool AddSpriteMesh(
        Sprite? sprite, int layer, int order, Vector3 pos, Vector3 scale, Quaternion rot, bool flipX, bool flipY)
    {
        if (!sprite)
            return false;

        AddAt(new() { Sprite = sprite, SortingLayer = layer, SortingOrder = order }, pos, scale, rot, flipX, flipY);
        return true;
    }

    private static void AddAt(
        SpriteMesh.SpriteInfo info, Vector3 pos, Vector3 scale, Quaternion rot, bool flipX, bool flipY)
    {
        info.Pos = pos;
        info.Scale = scale;
        info.Rot = rot;
        info.FlipX = flipX;
        info.FlipY = flipY;
        GameStuff.SpriteMeshMgr!.AddSprite(info);
    }

    private void CreateMapSurface(MapConfig map)
    {
        for (var i = 0; i < map.GridCfgs.Length; i++)
        {
            var surface = ResMetaManager<SurfaceDefine>.Instance.GetRes(map.GridCfgs[i].SId);
            if (surface is not { Sprites.Length: > 0 } || map.GridCfgs[i].SIndex < 0)
                continue;

            var row = map.ExtL + map.Width + map.ExtR;
            var (x, y) = (i % row - map.ExtL, i / row - map.ExtB);
            var pos = new Vector3(x + 0.5f, y + 0.5f, SceneUtility.SurfaceZOffset);
            if (AddTile(surface, map.GridCfgs[i], pos))
                AddEdges(map, surface, x, y, pos);
        }
    }

    private bool AddTile(SurfaceDefine surface, GridConfig grid, Vector3 pos)
    {
        var sprite = AssetStore.Load<Sprite>(surface.Sprites[grid.SIndex % surface.Sprites.Length]);
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (int)(grid.Flag & RotateFlipFlag.Rotate) * MathF.PI / 2);
        return AddSpriteMesh(
            sprite, Surface, 0, pos, Vector3.One, rotation,
            (grid.Flag & RotateFlipFlag.FlipX) != 0, (grid.Flag & RotateFlipFlag.FlipY) != 0);
    }

    // Do not change the order of the calls: all clients must draw the same random numbers.
    private void AddEdges(MapConfig map, SurfaceDefine surface, int x, int y, Vector3 pos)
    {
        if (surface.SideEdgeResPath.Length == 0)
            return;

        if (x < 1 || IsEmpty(map, x - 1, y))
            AddEdge(surface.SideEdgeResPath, pos + new Vector3(-0.5f, 0, 0.05f), flipX: false);
        if (x >= map.Width - 1 || IsEmpty(map, x + 1, y))
            AddEdge(surface.SideEdgeResPath, pos + new Vector3(0.5f, 0, 0.05f), flipX: true);
        if (y < 1 || IsEmpty(map, x, y - 1))
            AddEdge(surface.DownEdgeResPath, pos + new Vector3(0, -0.5f, 0.1f), flipX: false);
        if (y >= map.Height - 1 || IsEmpty(map, x, y + 1))
            AddEdge(surface.UpEdgeResPath, pos + new Vector3(0, 0.5f, 0), flipX: false);
    }

    private void AddEdge(RandomResItem[] variants, Vector3 pos, bool flipX)
    {
        if (variants.Length > 0)
            AddSpriteMesh(RandomResItem.GetPath(variants, ArtRandom), pos, Vector3.One, Quaternion.Identity, flipX, flipY: false);
    }

    private static bool IsEmpty(MapConfig map, int x, int y) => map.GridCfgs[map.GetGridCfgIndex(x, y)].SId == 0;
}
