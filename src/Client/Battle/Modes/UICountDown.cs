namespace Skirmish.Client;

/// <summary>The last seconds of something, large and with a sound for each.</summary>
[ResourceConfig("UI/Battle/UICountDown")]
public sealed class UICountDown : PrefabSingleton<UICountDown>
{
    public Label CountdownText;
    public ClipPlayer CountDownAnim;
    public string DefaultAudio = "";

    /// <summary>For the last second.</summary>
    public string EndAudio = "";

    private int _shownSec;

    [Optional] public ICountDown? CountDown { get; set; }

    protected override void OnEnable()
    {
        _shownSec = -1;
        CountdownText.Text = "";
    }

    protected override void OnLateUpdate()
    {
        if (CountDown == null)
        {
            CountdownText.Text = "";
            return;
        }

        var sec = Math.Max(0, (CountDown.CountDownMs + 999) / 1000);
        if (sec == _shownSec)
            return;

        _shownSec = sec;
        CountdownText.Text = sec > 0 ? sec.ToString() : "";
        if (sec == 0)
            return;
        CountDownAnim.Replay();
        AudioManager.Instance.PlaySound(sec == 1 ? EndAudio : DefaultAudio, 1);
    }
}
