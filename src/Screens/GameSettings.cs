namespace Skirmish.Screens;

/// <summary>
/// The player's settings on this machine, for all accounts. They are saved immediately, but <see cref="ApplySettings"/> must be
/// called to apply them.
/// </summary>
[AutoCreateSingleton]
public sealed class GameSettings : Singleton<GameSettings>
{
    public Action? SettingUpdateCallback;

    /// <summary>The movement joystick appears where the player touches the screen.</summary>
    public bool MoveStickMovable { get => IsOn("MoveStickMovable"); set => Set("MoveStickMovable", value); }

    /// <summary>0 disables decorative effects.</summary>
    public int QualityLevel { get => Settings.GetInt("QualityLevel", 1); set => Settings.Set("QualityLevel", value); }

    /// <summary>60 frames per second instead of 30. Enabled by default if there is a graphics card.</summary>
    public bool HighFps { get => IsOn("HighFps", Display.Window is { HasGpu: false } ? 0 : 1); set => Set("HighFps", value); }

    /// <summary>Frames per second.</summary>
    public int FrameRate => HighFps ? 60 : 30;

    public bool AudioOn { get => IsOn("AudioOn"); set => Set("AudioOn", value); }
    public bool BgmOn { get => IsOn("BgmOn"); set => Set("BgmOn", value); }
    public bool VoiceOn { get => IsOn("VoiceOn"); set => Set("VoiceOn", value); }

    /// <summary>The joystick of a skill stays at its button.</summary>
    public bool SkillJoystickFixed { get => IsOn("SkillJoystickFixed"); set => Set("SkillJoystickFixed", value); }

    /// <summary>Only accept invitations from friends.</summary>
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
