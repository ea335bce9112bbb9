namespace Skirmish.Client;

/// <summary>The player's choices, and the way out. The battle waits meanwhile if it runs on this machine alone.</summary>
[ResourceConfig("UI/Battle/UIBattleSettings")]
public sealed class UIBattleSettings : UIMenu<UIBattleSettings>
{
    /// <summary>The movement stick comes to where the finger lands.</summary>
    public Toggle ToggleMoveStick;

    /// <summary>The stick of a skill stays where its button is.</summary>
    public Toggle ToggleSkillFixed;
    public Toggle Bgm;
    public Toggle Audio;

    /// <summary>Hidden in battles on this machine, where nobody speaks.</summary>
    public Toggle Voice;

    /// <summary>More pictures a second.</summary>
    public Toggle Fps;

    /// <summary>Hidden where nobody may attack by itself.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    private bool _paused;

    private static GameSettings Stored => GameSettings.Instance;

    private static BattlePlayer? Player => GameStuff.HostPlayer;

    protected override void Initialize()
    {
        base.Initialize();
        ToggleMoveStick.Value = Stored.MoveStickMovable;
        ToggleSkillFixed.Value = Stored.SkillJoystickFixed;
        Bgm.Value = Stored.BgmOn;
        Audio.Value = Stored.AudioOn;
        Voice.Value = Stored.VoiceOn;
        Voice.SceneNode.SetActive(GameStuff.FrameSynchr is NetworkFrameSynchr);
        Fps.Value = Stored.HighFps;
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        ToggleAtkMode.Value = Player is { WeaponAtkType: WeaponAtkType.Auto };

        Bgm.Change.Add(OnAudioChange);
        Audio.Change.Add(OnAudioChange);
        Pause(GameStuff.FrameSynchr is LocalFrameSynchr);
    }

    protected override void Uninitialize()
    {
        Pause(false);
        Save();
        base.Uninitialize();
    }

    /// <summary>Heard at once; everything else takes effect on closing.</summary>
    private void OnAudioChange()
    {
        AudioManager.Instance.BgmEnable = Bgm.Value;
        AudioManager.Instance.AudioEnable = Audio.Value;
    }

    [Control]
    private void OnClickClose() => Close();

    // Whoever started the program for one battle has nothing to go back to.
    [Control]
    private void OnClickLeave()
    {
        Close();
        if (BattleState.IsNetworkBattle)
            BattleState.ProcessLeaveBattle();
        else
            Display.Window?.Close();
    }

    private void Pause(bool pause)
    {
        if (pause == _paused || !GameWorld.HasInstance)
            return;
        _paused = pause;
        GameWorld.Instance.Paused = pause;
    }

    private void Save()
    {
        Stored.MoveStickMovable = ToggleMoveStick.Value;
        Stored.SkillJoystickFixed = ToggleSkillFixed.Value;
        Stored.BgmOn = Bgm.Value;
        Stored.AudioOn = Audio.Value;
        Stored.VoiceOn = Voice.Value;
        Stored.HighFps = Fps.Value;
        SendAttackType(ToggleAtkMode.Value ? WeaponAtkType.Auto : WeaponAtkType.Mannual);
        Stored.ApplySettings();
    }

    // It changes for all clients alike, when the battle executes it.
    private static void SendAttackType(WeaponAtkType type)
    {
        if (Player is not { } player || !GameConfig.Instance.EnableAutoAttack || player.WeaponAtkType == type)
            return;
        var command = FrameCommandHelper.CreateHostCommand<CommandSetting>();
        command.SettingList.Add(new(Msg.SETTYPE.Attacktype, (int)type));
        FrameCommandHelper.Send(command);
    }
}
