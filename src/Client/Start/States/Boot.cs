namespace Skirmish.Client;

/// <summary>
/// The first object of the client. It makes the services that everything else relies on, and the states that the player goes
/// through.
/// </summary>
public sealed class Boot : MonoSingleton<Boot>
{
    public Fsm Fsm { get; private set; } = null!;

    protected override void Initialize()
    {
        Localization.CreateInstance();
        GameObjectPoolMgr.CreateInstance();
        UISystem.CreateInstance();
        Fsm = Fsm.CreateSingleton<GameStateAttribute>();
    }

    protected override void Uninitialize() => Fsm.LeaveCurrentState();

    // The player may have changed something elsewhere meanwhile.
    protected override void OnPause(bool paused)
    {
        if (!paused)
            GameSettings.Instance.ApplySettings();
    }
}
