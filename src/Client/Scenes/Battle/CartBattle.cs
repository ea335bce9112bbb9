using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Base class of scenes with an object that players push across the default map.</summary>
public abstract class CartBattle : BattlePage
{
    private GameEndScenario? _end;

    protected override bool HasPlayers => true;

    protected abstract GameMode Mode { get; }

    /// <summary>Returns the object to push.</summary>
    /// <param name="center">The cell in the middle of the map.</param>
    protected abstract FixedEntityConfig GetPushedObject(IntVec2 center);

    protected override void ChangeMap(GameCreateInfo info)
    {
        var map = JsonRecord.Read<MapConfig>(JsonRecord.Write(info.MapConfig))!;
        (map.Mode, map.FixedEntities) = (Mode, [GetPushedObject(new(map.Width / 2, map.Height / 2))]);
        info.MapConfig = map;
    }

    protected override void OnUpdate()
    {
        if (_end != null || !Battle.Finished)
            return;

        _end = GameEndScenario.Create(Mode);
        _end.ResultData = Battle.CollectResultData();
        _end.Start(null);
    }

    protected override void OnDestroy()
    {
        _end?.Cancel();
        base.OnDestroy();
    }

    protected static FixedEntityConfig Cart(IntVec2 center, params IntVec2[] cells)
    {
        List<IntVec2> path = [.. cells.Select(cell => center + cell)];
        var route = new DynMetaEscortObject { Nodes = [new() { Path = path }], TargetOffset = new(2, 0) };
        return new() { ResId = 521, Pos = ComEscortObject.GridToPos(path[0]), DynMetas = new() { Metas = [route] } };
    }
}
