namespace Skirmish.Client;

/// <summary>Settings during a battle, and the button to leave it. A local battle is paused while this is open.</summary>
[ResourceConfig("UI/Battle/UIBattleSettings")]
public sealed class UIBattleSettings : UIMenu<UIBattleSettings>
{
    public SettingToggles Choices;

    /// <summary>Hidden if automatic attacks are disabled.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    /// <summary>Lists the key bindings. Hidden for touch input and in replays.</summary>
    public SceneNode Keys;
    public Label KeysText;

    private bool _paused;
    private bool _hadVoice;

    private static BattlePlayer? Player => GameStuff.HostPlayer;

    protected override void Initialize()
    {
        // Voice chat exists in network battles only.
        Choices.Voice.SceneNode.SetActive(GameStuff.FrameSynchr is NetworkFrameSynchr);
        _hadVoice = GameSettings.Instance.VoiceOn;
        Keys.SetActive(KeysAndMouse.IsInUse && Player != null);
        KeysText.Text = KeysAndMouse.GetText("Set_Keys");
        Choices.ToggleMoveStick.SceneNode.SetActive(!KeysAndMouse.IsInUse);
        Choices.ToggleSkillFixed.SceneNode.SetActive(!KeysAndMouse.IsInUse);
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        ToggleAtkMode.Value = Player is { WeaponAtkType: WeaponAtkType.Auto };
        Pause(GameStuff.FrameSynchr is LocalFrameSynchr);
    }

    protected override void Uninitialize()
    {
        Pause(false);
        SendVoiceSetting();
        SendAttackType(ToggleAtkMode.Value ? WeaponAtkType.Auto : WeaponAtkType.Mannual);
    }

    // Asks for confirmation in a network battle, because the player's team would lose a player.
    [Control]
    private void OnClickLeave()
    {
        if (GameStuff.FrameSynchr is NetworkFrameSynchr)
            UIPopupDialog.Confirm(Texts.Get("Set_Leave"), Texts.Get("Set_Leave_Ask"), Leave);
        else
            Leave();
    }

    // Closes the game if the player has no account, because there is no lobby to return to.
    private static void Leave()
    {
        // The battle may have ended while the confirmation was open.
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

    /// <summary>Tells the battle server whether to send voice data to this client.</summary>
    private void SendVoiceSetting()
    {
        var hasVoice = GameSettings.Instance.VoiceOn;
        if (hasVoice == _hadVoice || GameStuff.FrameSynchr is not NetworkFrameSynchr)
            return;
        BattleConnector.SendMsg(new Msg.CSReqPlayerSetModify
        {
            Data = { new Msg.CSDTSetData { Type = Msg.SETTYPE.Voice, Value1 = hasVoice ? 1 : 0 } },
        });
    }

    // Sent as a battle command, so that it takes effect in the same frame on all clients.
    private static void SendAttackType(WeaponAtkType type)
    {
        if (Player is { } player && GameConfig.Instance.EnableAutoAttack && player.WeaponAtkType != type)
            FrameCommandHelper.SendHostCommand<CommandSetting>(it => it.SettingList.Add(new(Msg.SETTYPE.Attacktype, (int)type)));
    }
}
