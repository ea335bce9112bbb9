namespace Skirmish.Client;

/// <summary>Counts down the last seconds with a large number and a sound for each.</summary>
[ResourceConfig("UI/Battle/UICountDown")]
public sealed class UICountDown : PrefabSingleton<UICountDown>
{
    public Label CountdownText;
    public ClipPlayer CountDownAnim;
    public string DefaultAudio = "";

    /// <summary>Played for the last second.</summary>
    public string EndAudio = "";

    private int _shownSec;

    [Optional] public ICountDown? CountDown { get; set; }

    protected override void OnEnable() => _shownSec = -1;

    protected override void OnLateUpdate()
    {
        var sec = Math.Max(0, ((CountDown?.CountDownMs ?? 0) + 999) / 1000);
        if (sec == _shownSec)
            return;

        _shownSec = sec;
        CountdownText.SceneNode.SetActive(sec > 0);
        if (sec == 0)
            return;
        CountdownText.Text = sec.ToString();
        CountDownAnim.Replay();
        AudioManager.Instance.PlaySound(sec == 1 ? EndAudio : DefaultAudio, 1);
    }
}
