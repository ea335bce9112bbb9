namespace Skirmish.Screens;

/// <summary>Toggles for the settings on this machine. Changes are applied immediately.</summary>
public sealed class SettingToggles : Component
{
    public Toggle Bgm;
    public Toggle Audio;
    public Toggle Voice;

    /// <summary>60 frames per second instead of 30.</summary>
    public Toggle Fps;

    /// <summary>The movement joystick appears where the player touches the screen.</summary>
    public Toggle ToggleMoveStick;

    /// <summary>The joystick of a skill stays at its button.</summary>
    public Toggle ToggleSkillFixed;

    /// <summary>Enables decorative effects.</summary>
    [Optional] public Toggle? Quality;

    /// <summary>Only accept invitations from friends.</summary>
    [Optional] public Toggle? ToggleTeamInvite;

    private readonly List<Action> _refreshActions = [];

    private static GameSettings Stored => GameSettings.Instance;

    protected override void OnCreate()
    {
        Bind(Bgm, () => Stored.BgmOn, on => Stored.BgmOn = on);
        Bind(Audio, () => Stored.AudioOn, on => Stored.AudioOn = on);
        Bind(Voice, () => Stored.VoiceOn, on => Stored.VoiceOn = on);
        Bind(Fps, () => Stored.HighFps, on => Stored.HighFps = on);
        Bind(ToggleMoveStick, () => Stored.MoveStickMovable, on => Stored.MoveStickMovable = on);
        Bind(ToggleSkillFixed, () => Stored.SkillJoystickFixed, on => Stored.SkillJoystickFixed = on);
        Bind(Quality, () => Stored.QualityLevel > 0, on => Stored.QualityLevel = on ? 1 : 0);
        Bind(ToggleTeamInvite, () => Stored.InviteLimitOn, on => Stored.InviteLimitOn = on);
    }

    protected override void OnEnable() => _refreshActions.ForEach(refresh => refresh());

    private void Bind(Toggle? toggle, Func<bool> isOn, Action<bool> store)
    {
        if (!toggle)
            return;
        _refreshActions.Add(() => toggle.Value = isOn());
        toggle.Change.Add(on =>
        {
            if (on == isOn())
                return;
            store(on);
            Stored.ApplySettings();
        });
    }
}
