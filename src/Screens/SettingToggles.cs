namespace Skirmish.Screens;

/// <summary>
/// What the player has chosen for this machine, as far as the template has room for it. Music and sounds follow at once,
/// everything else when this closes.
/// </summary>
public sealed class SettingToggles : Component
{
    public Toggle Bgm;
    public Toggle Audio;
    public Toggle Voice;

    /// <summary>More pictures a second.</summary>
    public Toggle Fps;

    /// <summary>The movement stick comes to where the finger lands.</summary>
    public Toggle ToggleMoveStick;

    /// <summary>The stick of a skill stays where its button is.</summary>
    public Toggle ToggleSkillFixed;

    /// <summary>With the parts that only look good.</summary>
    [Optional] public Toggle? Quality;

    /// <summary>Only friends may invite.</summary>
    [Optional] public Toggle? ToggleTeamInvite;

    private static GameSettings Stored => GameSettings.Instance;

    protected override void OnCreate()
    {
        Bgm.Change.Add(() => AudioManager.Instance.BgmEnable = Bgm.Value);
        Audio.Change.Add(() => AudioManager.Instance.AudioEnable = Audio.Value);
    }

    protected override void OnEnable()
    {
        Bgm.Value = Stored.BgmOn;
        Audio.Value = Stored.AudioOn;
        Voice.Value = Stored.VoiceOn;
        Fps.Value = Stored.HighFps;
        ToggleMoveStick.Value = Stored.MoveStickMovable;
        ToggleSkillFixed.Value = Stored.SkillJoystickFixed;
        if (Quality)
            Quality.Value = Stored.QualityLevel > 0;
        if (ToggleTeamInvite)
            ToggleTeamInvite.Value = Stored.InviteLimitOn;
    }

    protected override void OnDisable()
    {
        Stored.BgmOn = Bgm.Value;
        Stored.AudioOn = Audio.Value;
        Stored.VoiceOn = Voice.Value;
        Stored.HighFps = Fps.Value;
        Stored.MoveStickMovable = ToggleMoveStick.Value;
        Stored.SkillJoystickFixed = ToggleSkillFixed.Value;
        if (Quality)
            Stored.QualityLevel = Quality.Value ? 1 : 0;
        if (ToggleTeamInvite)
            Stored.InviteLimitOn = ToggleTeamInvite.Value;
        Stored.ApplySettings();
    }
}
