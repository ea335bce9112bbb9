/*
 * Fills a grid of CountX by CountY tiles centred on the creation position and skips places where
 * the map has no room. The tiles that were added are kept in _terrainList, which is the list that
 * OnUninitialize removes. Bush tiles also share one dynamic hidden layer, which is added to the
 * map before the cells refer to it and cleared from the cells before it is removed.
 */
namespace Skirmish.Battle;

/// <summary>Creates a rectangle of terrain around its entity where there is room, and removes it together with the entity.</summary>
[ResMeta(typeof(ResTerrainGroup))]
public sealed class ComTerrainGroup : ComBase<ResTerrainGroup>
{
    private readonly List<Terrain> _terrainList = new(InitialCapacity.Small);

    // Shared by all of the new bushes: a team with a unit in one of them sees into all.
    private readonly HiddenLayer _dynHl = new();
    private bool _hasHiddenLayer;

    private Map Map => Entity.GameContext.Map;

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _terrainList.Clear();
        _hasHiddenLayer = false;
        // An id of 0 or one without a record creates nothing.
        if (Meta.Id == 0 || ResMetaManager<TerrainDefine>.Instance.GetRes(Meta.Id) is not { } def)
            return;

        AddTerrains(def, createInfo.Pos);
        if (_terrainList.Count > 0 && def.Type == TerrainType.Bush)
            AddHiddenLayer();

        foreach (var terrain in _terrainList)
            terrain.InitPerformer();
    }

    protected override void OnUninitialize()
    {
        if (_hasHiddenLayer)
        {
            // Finds the cells through the tiles in _terrainList, so it must run before the list is
            // cleared.
            SetHiddenLayer(null);
            Map.RemoveDynamicHiddenLayer(_dynHl);
        }

        foreach (var terrain in _terrainList)
            Map.RemoveTerrain(terrain);

        _terrainList.Clear();
    }

    private void AddTerrains(TerrainDefine def, Vector2d center)
    {
        // Example: 3 tiles of width 2 around x = 10 start at 10 - 2 * 3 / 2 = 7, so they lie at 7,
        // 9 and 11.
        var x = FixedMath.FixRoundToInt(center.x - def.GridX * Meta.CountX * FixedMath.Half);
        var y = FixedMath.FixRoundToInt(center.y - def.GridY * Meta.CountY * FixedMath.Half);
        for (var i = 0; i < Meta.CountX; i++)
        {
            for (var j = 0; j < Meta.CountY; j++)
            {
                var config = new TerrainConfig { X = x + i * def.GridX, Y = y + j * def.GridY };
                if (Map.CheckFillTerrain(def, config.X, config.Y))
                    _terrainList.Add(Map.AddTerrain(config, def));
            }
        }
    }

    private void AddHiddenLayer()
    {
        _hasHiddenLayer = true;
        _dynHl.Reset();
        Map.AddDynamicHiddenLayer(_dynHl);
        SetHiddenLayer(_dynHl);
    }

    private void SetHiddenLayer(HiddenLayer? layer)
    {
        foreach (var terrain in _terrainList)
        {
            // Sets the layer on the cell at the tile's position; the shared ErrorGrid is left
            // unchanged.
            var grid = Map.GetGrid(terrain.Pos.x, terrain.Pos.y);
            if (grid != Map.ErrorGrid)
                grid.HiddenLayer = layer;
        }
    }
}
