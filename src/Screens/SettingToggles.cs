namespace Skirmish.Screens;

/// <summary>
/// What the player has chosen for this machine, as far as the template has room for it. Each choice holds from the press on.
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

    private readonly List<Action> _shows = [];

    private static GameSettings Stored => GameSettings.Instance;

    protected override void OnCreate()
    {
        Offer(Bgm, () => Stored.BgmOn, on => Stored.BgmOn = on);
        Offer(Audio, () => Stored.AudioOn, on => Stored.AudioOn = on);
        Offer(Voice, () => Stored.VoiceOn, on => Stored.VoiceOn = on);
        Offer(Fps, () => Stored.HighFps, on => Stored.HighFps = on);
        Offer(ToggleMoveStick, () => Stored.MoveStickMovable, on => Stored.MoveStickMovable = on);
        Offer(ToggleSkillFixed, () => Stored.SkillJoystickFixed, on => Stored.SkillJoystickFixed = on);
        Offer(Quality, () => Stored.QualityLevel > 0, on => Stored.QualityLevel = on ? 1 : 0);
        Offer(ToggleTeamInvite, () => Stored.InviteLimitOn, on => Stored.InviteLimitOn = on);
    }

    protected override void OnEnable() => _shows.ForEach(show => show());

    private void Offer(Toggle? toggle, Func<bool> isOn, Action<bool> store)
    {
        if (!toggle)
            return;
        _shows.Add(() => toggle.Value = isOn());
        toggle.Change.Add(on =>
        {
            if (on == isOn())
                return;
            store(on);
            Stored.ApplySettings();
        });
    }
}
