namespace Skirmish.Client;

/// <summary>
/// The first object of the client. It makes the services that everything else relies on, and the states that the player goes
/// through.
/// </summary>
public sealed class Boot : MonoSingleton<Boot>
{
    public Fsm Fsm { get; private set; } = null!;

    /// <summary>All that a program needs, in this order, whatever it was started for.</summary>
    protected override void Initialize()
    {
        LogHandler.CreateInstance();
        ResourceManager.CreateInstance();
        GameObjectPoolMgr.ReadPicture = static path => ResUtility.ReadAssestBytes(path);
        Localization.CreateInstance();
        GameObjectPoolMgr.CreateInstance();
        AwardTips.OwnLevel = static () => (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Level);
        UISystem.CreateInstance();
        GameSettings.Instance.ApplySettings();
        Fsm = Fsm.CreateSingleton<GameStateAttribute>();
    }

    protected override void Uninitialize()
    {
        Fsm.LeaveCurrentState();
        AccountProfile.Save();
        DebugLogger.Flush();
    }

    // The player may have changed something elsewhere meanwhile.
    protected override void OnPause(bool paused)
    {
        if (paused)
            DebugLogger.Flush();
        else
            GameSettings.Instance.ApplySettings();
    }
}
