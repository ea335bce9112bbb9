namespace Skirmish.Client;

/// <summary>The panel of a mode on the battle screen. It reads the battle and changes nothing.</summary>
public abstract class UIModeInfo<T> : PrefabSingleton<T>, ITimeCounter, ICountDown where T : UIModeInfo<T>
{
    private const int CountDownFromMs = 10_000;

    public virtual bool IsOverTime => false;
    public virtual int LeftTimeMs => GetLeftTimeMs(IsOverTime ? ExtraTimeSec : 0);
    public virtual int CountDownMs => LastSecondsOf(LeftTimeMs);

    protected static int GameTimeSec => GameStuff.GameCreateaInfo?.MapConfig.GameTimeSec ?? 0;

    /// <summary>How long over-time lasts.</summary>
    protected virtual int ExtraTimeSec => 0;

    /// <summary>The own side stands in slot 0, the other one in slot 1.</summary>
    protected static uint CampOf(int slot) => slot == 0 ? GameStuff.HostCamp : GameStuff.EnemyCamp;

    /// <summary>0 without a battle.</summary>
    protected static int GetLeftTimeMs(int extraSec = 0) =>
        GameStuff.GameContext is { } context ? (int)((GameTimeSec + extraSec) * 1000 - context.FrameSynchr.CurrentTimeMs) : 0;

    /// <summary>Of the battle's time, only the end is worth counting.</summary>
    protected static int LastSecondsOf(int leftTimeMs) => leftTimeMs <= CountDownFromMs ? leftTimeMs : -1;

    /// <summary>
    /// The time that is left, and its last seconds in large; or what stands for a battle without an end in time.
    /// </summary>
    protected void ShowTimeLeft(SceneNode endless)
    {
        endless.SetActive(GameTimeSec <= 0);
        if (GameTimeSec <= 0)
            return;

        ShowTime();
        ShowCountDown();
    }

    /// <summary>For the last minute of a battle.</summary>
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
