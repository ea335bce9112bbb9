namespace Skirmish.Client;

/// <summary>Before a battle begins: shows what it is about, and then where the player's home is.</summary>
[TypeRegister(typeof(GameStartScenario), ignoreThisType: true)]
public abstract class GameStartScenario : Scenario
{
    /// <summary>Null for a mode that begins at once.</summary>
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

    /// <param name="interval">Seconds from dark to bright.</param>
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
