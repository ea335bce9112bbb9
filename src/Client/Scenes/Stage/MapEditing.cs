using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A map as editors load it: each spawn area, object, spawner, path and piece of terrain is an item that can be moved.</summary>
public sealed class MapEditing : BattlePage
{
    private MapConfig _map = null!;

    public List<MapConfigItemWrapper> Items { get; } = [];

    protected override void ChangeMap(GameCreateInfo info)
    {
        _map = Utility.JsonCopy(info.MapConfig)!;
        var emptyMap = Utility.JsonCopy(info.MapConfig)!;
        (emptyMap.TerrainCfgs, emptyMap.BornPoints, emptyMap.FixedEntities, emptyMap.FixedSpawns, emptyMap.ArtRes) = ([], [], [], [], []);
        info.MapConfig = emptyMap;
    }

    protected override void Arrange()
    {
        TerrainConfigWrapper.ConfigDict = [];
        foreach (var record in _map.BornPoints)
            Add<BornPointWrapper>().Load(record, _map.ThemeId);
        foreach (var record in _map.FixedEntities)
            Add<EntityConfigWrapper>().Load(record);
        foreach (var record in _map.FixedSpawns)
            Add<FixedSpawnWrapper>().Load(record);
        foreach (var record in _map.GridPaths)
            Add<MapGridPathInfoWrapper>().Reload(record);
        foreach (var record in _map.TerrainCfgs)
        {
            var terrain = Add<TerrainConfigWrapper>();
            terrain.Init(record);
            terrain.ReloadTerrain();
        }
        foreach (var record in _map.ArtRes)
        {
            var node = ResourceManagerExt.LoadAndInstantiate(record.ResPath, SceneNode);
            if (node)
                AddItem(node.Add<ArtResWrapper>()).Reload(record, Center);
        }
        Add<LightConfigWrapper>().Load(new(), main: true);
        foreach (var item in Items)
            item.DoUpdate();
    }

    protected override void OnDestroy()
    {
        TerrainConfigWrapper.ConfigDict = null;
        base.OnDestroy();
    }

    private T Add<T>() where T : MapConfigItemWrapper, new() => AddItem(new SceneNode(typeof(T).Name, SceneNode).Add<T>());

    private T AddItem<T>(T item) where T : MapConfigItemWrapper
    {
        Items.Add(item);
        return item;
    }
}
