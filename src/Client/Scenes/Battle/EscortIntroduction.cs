using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The introduction of the escort mode.</summary>
public sealed class EscortIntroduction : CartBattle
{
    public GameStartScenario Start { get; } = GameStartScenario.Create(GameMode.Escort)!;

    protected override GameMode Mode => GameMode.Escort;

    protected override FixedEntityConfig GetPushedObject(IntVec2 center) =>
        Cart(center, new(-6, -1), new(-3, -1), new(-3, 1), new(3, 1), new(3, 0), new(5, 0));

    protected override void Arrange()
    {
        GameStuff.HostCamp = 1;
        Start.Start(null);
    }

    protected override void OnDestroy()
    {
        Start.Cancel();
        base.OnDestroy();
    }
}
