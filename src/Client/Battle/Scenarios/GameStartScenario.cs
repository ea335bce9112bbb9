namespace Skirmish.Client;

/// <summary>
/// Runs before a battle begins: shows the goal of the mode, and then the player's spawn area. Subclasses have the prefix <c>Gss</c>.
/// </summary>
[TypeRegister(typeof(GameStartScenario), ignoreThisType: true)]
public abstract class GameStartScenario : Scenario
{
    /// <summary>Returns null if the mode has no introduction.</summary>
    public static GameStartScenario? Create(GameMode mode) =>
        TypeFactory.CreateInstance(GameModeAttribute.Find<GameStartScenario>(mode)) as GameStartScenario;

    protected static Map Map => GameStuff.GameContext!.Map;
    protected static uint OwnCamp => GameStuff.HostCamp;
    protected static uint EnemyCamp => GameStuff.EnemyCamp;

    protected static void ShowBattleScreen(bool show)
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = show;
    }

    /// <param name="interval">Seconds per blink.</param>
    protected static void Blink(Entity? entity, float interval, float duration)
    {
        if (entity?.Performer?.ModelObj is { } model)
            ObjectBlinker.AddBlink(model, interval, duration);
    }

    protected void LookHome(float smoothTime) => LookAt(Map.GetBornPointCenter(OwnCamp), smoothTime);

    protected override void OnStart() => ShowBattleScreen(false);

    protected override void OnStop()
    {
        ShowBattleScreen(true);
        UIBattleFlyTips.DestroyInstance();
    }
}
