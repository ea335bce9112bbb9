using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The end of a battle whose cart is just before its goal.</summary>
public sealed class LastSteps : BattlePage
{
    private GameEndScenario? _end;

    protected override bool HasPlayers => true;

    protected override void ChangeMap(GameCreateInfo info)
    {
        var map = JsonRecord.Read<MapConfig>(JsonRecord.Write(info.MapConfig))!;
        var (x, y) = (map.Width / 2, map.Height / 2);
        var way = new DynMetaEscortObject { Nodes = [new() { Path = [new(x - 1, y), new(x, y)] }], TargetOffset = new(2, 0) };
        map.Mode = GameMode.Escort;
        map.FixedEntities = [new() { ResId = 521, Pos = new(x - 0.5f, y + 0.5f), DynMetas = new() { Metas = [way] } }];
        info.MapConfig = map;
    }

    protected override void Arrange()
    {
        GameStuff.HostCamp = 1;
        Add(11, -0.5f, -0.8f);
    }

    protected override void OnUpdate()
    {
        if (_end != null || !Battle.Finished)
            return;

        _end = GameEndScenario.Create(Battle.Mode);
        _end.ResultData = Battle.CollectResultData();
        _end.Start(null);
    }

    protected override void OnDestroy()
    {
        _end?.Cancel();
        base.OnDestroy();
    }
}
