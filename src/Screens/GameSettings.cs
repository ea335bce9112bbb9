namespace Skirmish.Screens;

/// <summary>
/// The choices of whoever plays on this machine, whatever the account. Each is stored as soon as it is written;
/// <see cref="ApplySettings"/> then lets all who go by them know.
/// </summary>
[AutoCreateSingleton]
public sealed class GameSettings : Singleton<GameSettings>
{
    public Action? SettingUpdateCallback;

    /// <summary>The movement stick comes to where the finger lands.</summary>
    public bool MoveStickMovable { get => IsOn("MoveStickMovable"); set => Set("MoveStickMovable", value); }

    /// <summary>0: without the parts that only look good.</summary>
    public int QualityLevel { get => Settings.GetInt("QualityLevel", 1); set => Settings.Set("QualityLevel", value); }

    /// <summary>Whatever moves is drawn 60 times a second instead of 30: at first only where a graphics card does it.</summary>
    public bool HighFps { get => IsOn("HighFps", Display.Window is { HasCard: false } ? 0 : 1); set => Set("HighFps", value); }

    /// <summary>Pictures a second, by that choice.</summary>
    public int FrameRate => HighFps ? 60 : 30;

    public bool AudioOn { get => IsOn("AudioOn"); set => Set("AudioOn", value); }
    public bool BgmOn { get => IsOn("BgmOn"); set => Set("BgmOn", value); }
    public bool VoiceOn { get => IsOn("VoiceOn"); set => Set("VoiceOn", value); }

    /// <summary>The stick of a skill stays where its button is.</summary>
    public bool SkillJoystickFixed { get => IsOn("SkillJoystickFixed"); set => Set("SkillJoystickFixed", value); }

    /// <summary>Only friends may invite.</summary>
    public bool InviteLimitOn { get => IsOn("_invite_limit_on", 0); set => Set("_invite_limit_on", value); }

    public void ApplySettings()
    {
        AudioManager.Instance.BgmEnable = BgmOn;
        AudioManager.Instance.AudioEnable = AudioOn;
        if (VoiceManager.HasInstance)
            VoiceManager.Instance.EnablePlay = VoiceOn;
        GameObjectPool.HighQuality = QualityLevel > 0;
        FrameLimiter.Rate = FrameRate;
        SettingUpdateCallback?.Invoke();
    }

    private static bool IsOn(string key, int fallback = 1) => Settings.GetInt(key, fallback) != 0;

    private static void Set(string key, bool on) => Settings.Set(key, on ? 1 : 0);
}
