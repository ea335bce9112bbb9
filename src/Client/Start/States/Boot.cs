namespace Skirmish.Client;

/// <summary>The first object of the client. Creates the services that everything else needs, and the states of the game.</summary>
public sealed class Boot : MonoSingleton<Boot>
{
    public Fsm Fsm { get; private set; } = null!;

    /// <summary>The order matters. These services are needed for scenes and offline battles, too.</summary>
    protected override void Initialize()
    {
        LogHandler.CreateInstance();
        DebugLogger.Printed += UIScreenLog.Log;
        ResourceManager.CreateInstance();
        GameObjectPoolMgr.ReadPicture = static path => ResUtility.ReadAssestBytes(path);
        ResUtility.ResUpdateCallback += GameObjectPoolMgr.ClearDicBagSprite;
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
        ResUtility.ResUpdateCallback -= GameObjectPoolMgr.ClearDicBagSprite;
        DebugLogger.Printed -= UIScreenLog.Log;
        DebugLogger.Flush();
    }

    // Nothing is destroyed at the end of the program, so this has to be saved here, too.
    protected override void OnQuit() => AccountProfile.Save();

    // Players who wait for a battle or watch one may not touch the controls for a while.
    protected override void OnLateUpdate() =>
        Display.Window?.KeepOn(BattleState.IsInstanceActive || (HallState.IsInstanceActive && HallState.AwaitsBattle));

    // The settings may have been changed in another window.
    protected override void OnPause(bool paused)
    {
        if (paused)
            DebugLogger.Flush();
        else
            GameSettings.Instance.ApplySettings();
    }
}
