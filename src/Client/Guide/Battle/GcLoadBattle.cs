/*
 * Starts one of two guide battles by its id and waits until loading is over.
 */
namespace Skirmish.Client;

public sealed class GcLoadBattle : GuideWait<GcLoadBattleMeta>
{
    private const uint SinglePlayer = 20001, ThreeAgainstThree = 20002;

    /// <summary>
    /// Also true if no battle was entered, so an unknown id does not block the guide.
    /// </summary>
    protected override bool IsOver => !BattleState.IsInstanceActive || !BattleLoadingState.IsInstanceActive;

    // Does nothing if there is no battle with this id.
    protected override void OnStart()
    {
        if (!OnlineState.IsInstanceActive || Create() is not { } battle)
            return;
        Guide.EnterBattle(battle);
        // Pause acts on the world that exists now, so it must follow EnterBattle.
        if (Meta.Pause)
            Guide.Pause();
    }

    private GameCreateInfo? Create() => Meta.Id switch
    {
        SinglePlayer => GameCreateInfo.CreateGuideMap1(),
        ThreeAgainstThree => GameCreateInfo.CreateGuideMap2(),
        _ => null,
    };
}
