namespace Skirmish.Client;

/// <summary>The player's choices, and the way out. The battle waits meanwhile if it runs on this machine alone.</summary>
[ResourceConfig("UI/Battle/UIBattleSettings")]
public sealed class UIBattleSettings : UIMenu<UIBattleSettings>
{
    public SettingToggles Choices;

    /// <summary>Hidden where nobody may attack by itself.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    /// <summary>Which key does what, for players with a keyboard. Who watches a replay has none to press.</summary>
    public SceneNode Keys;
    public Label KeysText;

    private bool _paused;
    private bool _hadVoice;

    private static BattlePlayer? Player => GameStuff.HostPlayer;

    protected override void Initialize()
    {
        // In battles on this machine nobody speaks.
        Choices.Voice.SceneNode.SetActive(GameStuff.FrameSynchr is NetworkFrameSynchr);
        _hadVoice = GameSettings.Instance.VoiceOn;
        Keys.SetActive(KeysAndMouse.Steering && Player != null);
        KeysText.Text = KeysAndMouse.Tell("Set_Keys");
        Choices.ToggleMoveStick.SceneNode.SetActive(!KeysAndMouse.Steering);
        Choices.ToggleSkillFixed.SceneNode.SetActive(!KeysAndMouse.Steering);
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        ToggleAtkMode.Value = Player is { WeaponAtkType: WeaponAtkType.Auto };
        Pause(GameStuff.FrameSynchr is LocalFrameSynchr);
    }

    protected override void Uninitialize()
    {
        Pause(false);
        SendVoice();
        SendAttackType(ToggleAtkMode.Value ? WeaponAtkType.Auto : WeaponAtkType.Mannual);
    }

    // The others in it would have to do without him.
    [Control]
    private void OnClickLeave()
    {
        if (GameStuff.FrameSynchr is NetworkFrameSynchr)
            UIPopupDialog.Confirm(Texts.Get("Set_Leave"), Texts.Get("Set_Leave_Ask"), Leave);
        else
            Leave();
    }

    // Without an account there is no lobby to go back to.
    private static void Leave()
    {
        // The battle may have ended while he thought about it.
        if (!HasInstance)
            return;
        DestroyInstance();
        if (LobbyHost.Link is not HallConnector)
            Display.Window?.Close();
        else if (GameStuff.GameCreateaInfo is { IsReplay: true })
            BattleState.ProcessLeaveBattle();
        else
        {
            SelfPlayerInfo.Instance.HasLeftBattle = GameStuff.FrameSynchr is NetworkFrameSynchr;
            HallState.ProcessEnterHall();
        }
    }

    private void Pause(bool pause)
    {
        if (pause == _paused || !GameWorld.HasInstance)
            return;
        _paused = pause;
        GameWorld.Instance.Paused = pause;
    }

    /// <summary>The battle's server stops sending what he does not want to hear.</summary>
    private void SendVoice()
    {
        var hasVoice = GameSettings.Instance.VoiceOn;
        if (hasVoice == _hadVoice || GameStuff.FrameSynchr is not NetworkFrameSynchr)
            return;
        BattleConnector.SendMsg(new Msg.CSReqPlayerSetModify
        {
            Data = { new Msg.CSDTSetData { Type = Msg.SETTYPE.Voice, Value1 = hasVoice ? 1 : 0 } },
        });
    }

    // It changes for all clients alike, when the battle executes it.
    private static void SendAttackType(WeaponAtkType type)
    {
        if (Player is { } player && GameConfig.Instance.EnableAutoAttack && player.WeaponAtkType != type)
            FrameCommandHelper.SendHostCommand<CommandSetting>(it => it.SettingList.Add(new(Msg.SETTYPE.Attacktype, (int)type)));
    }
}
