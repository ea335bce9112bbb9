using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle about a cart, on our usual map.</summary>
public abstract class CartBattle : BattlePage
{
    protected override bool HasPlayers => true;

    /// <summary>From the middle.</summary>
    protected abstract IntVec2[] Way { get; }

    protected override void ChangeMap(GameCreateInfo info)
    {
        var map = JsonRecord.Read<MapConfig>(JsonRecord.Write(info.MapConfig))!;
        var way = Way.Select(cell => new IntVec2(map.Width / 2 + cell.x, map.Height / 2 + cell.y)).ToList();
        var route = new DynMetaEscortObject { Nodes = [new() { Path = way }], TargetOffset = new(2, 0) };
        map.Mode = GameMode.Escort;
        map.FixedEntities = [new() { ResId = 521, Pos = ComEscortObject.GridToPos(way[0]), DynMetas = new() { Metas = [route] } }];
        info.MapConfig = map;
    }
}
