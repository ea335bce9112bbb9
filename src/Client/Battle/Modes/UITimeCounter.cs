namespace Skirmish.Client;

/// <summary>The remaining time of the battle. Blinks in the last minute and in overtime.</summary>
[ResourceConfig("UI/Battle/UITimeCounter")]
public sealed class UITimeCounter : PrefabSingleton<UITimeCounter>
{
    private const int LastMinute = 60;
    private const float WarningTime = 3.5f;

    public Color DefaultColor = Color.White;
    public Label TimeLabel;
    public Label OverTimeLabel;

    private int _shownSec;

    [Optional] public ITimeCounter? TimeCounter { get; set; }

    /// <summary>The message for the beginning of the last minute. None if empty.</summary>
    public string? OneMiniuteEvtTips { get; set; }

    // Alternates between the colours of both sides.
    private static Color BlinkColor => CampColors.Of(Clock.RealTime % 0.2 >= 0.1 ? CampColors.Friend : CampColors.Enemy);

    protected override void Initialize() => OneMiniuteEvtTips = Texts.Get("OneMiniteLeft");

    protected override void OnEnable() => _shownSec = -1;

    protected override void OnLateUpdate()
    {
        if (TimeCounter == null)
        {
            (TimeLabel.Text, TimeLabel.Color) = ("--:--", Color.White);
            return;
        }

        TimeLabel.Enabled = GameStuff.LockedHome == null;
        OverTimeLabel.SceneNode.SetActive(TimeCounter.IsOverTime);
        if (TimeCounter.IsOverTime)
            OverTimeLabel.Color = BlinkColor;

        var sec = Math.Max(0, (TimeCounter.LeftTimeMs + 999) / 1000);
        TimeLabel.Color = sec >= LastMinute ? DefaultColor : BlinkColor;
        if (sec != _shownSec)
            Show(sec);
    }

    private void Show(int sec)
    {
        // The last minute is not announced while players are still locked in their spawn area.
        if (GameStuff.LockedHome == null && sec <= LastMinute + 1 && _shownSec > LastMinute + 1 && !string.IsNullOrEmpty(OneMiniuteEvtTips))
            UIBattleFlyTips.Show(OneMiniuteEvtTips, WarningTime);

        _shownSec = sec;
        TimeLabel.Text = Util.ToClock(sec);
    }
}
