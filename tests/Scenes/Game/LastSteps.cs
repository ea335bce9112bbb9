using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The end of a battle whose cart is just before its goal.</summary>
public sealed class LastSteps : CartBattle
{
    private GameEndScenario? _end;

    protected override IntVec2[] Way => [new(-1, 0), new(0, 0)];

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
