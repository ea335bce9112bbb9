namespace Skirmish.Client;

/// <summary>
/// Base class of the panels that show a mode's score and time on the battle screen. It only reads the state of the battle.
/// </summary>
public abstract class UIModeInfo<T> : PrefabSingleton<T>, ITimeCounter, ICountDown where T : UIModeInfo<T>
{
    private const int CountDownFromMs = 10_000;

    public virtual bool IsOverTime => false;
    public virtual int LeftTimeMs => GetLeftTimeMs(IsOverTime ? ExtraTimeSec : 0);
    public virtual int CountDownMs => LastSecondsOf(LeftTimeMs);

    protected static int GameTimeSec => GameStuff.GameCreateaInfo?.MapConfig.GameTimeSec ?? 0;

    /// <summary>Length of overtime in seconds.</summary>
    protected virtual int ExtraTimeSec => 0;

    /// <summary>Returns the own side for slot 0, and the enemy side for slot 1.</summary>
    protected static uint CampOf(int slot) => slot == 0 ? GameStuff.HostCamp : GameStuff.EnemyCamp;

    /// <summary>Returns 0 if there is no battle.</summary>
    protected static int GetLeftTimeMs(int extraSec = 0) =>
        GameStuff.GameContext is { } context ? (int)((GameTimeSec + extraSec) * 1000 - context.FrameSynchr.CurrentTimeMs) : 0;

    /// <summary>Returns the time if it is within the last ten seconds, or else -1, which hides the countdown.</summary>
    protected static int LastSecondsOf(int leftTimeMs) => leftTimeMs <= CountDownFromMs ? leftTimeMs : -1;

    /// <summary>Shows the remaining time and the final countdown. If the battle has no time limit, shows the given node instead.</summary>
    protected void ShowTimeLeft(SceneNode endless)
    {
        endless.SetActive(GameTimeSec <= 0);
        if (GameTimeSec <= 0)
            return;

        ShowTime();
        ShowCountDown();
    }

    /// <summary>Called when the final phase of the battle begins, by default one minute before its end.</summary>
    protected static void SpeedUpMusic() => AudioManager.Instance.SetBgmSpeed(GameConfig.Instance.BgmSpeedUpVal);

    protected void ShowTime() => ShowTime(SceneNode);

    protected void ShowTime(SceneNode root)
    {
        UITimeCounter.CreateInstance(root);
        UITimeCounter.Instance.TimeCounter = this;
    }

    protected void ShowCountDown()
    {
        UICountDown.CreateInstance(SceneNode);
        UICountDown.Instance.CountDown = this;
    }

    protected override void Uninitialize()
    {
        UITimeCounter.DestroyInstance();
        UICountDown.DestroyInstance();
    }
}
