namespace Skirmish.Client;

/// <summary>Shows on the button of a mode whether it is locked or newly unlocked, and its opening hours.</summary>
public sealed class HallModeButton : Component
{
    private const float RefreshInterval = 0.25f;

    public Msg.PVPMODE Mode;
    public SceneNode Lock;
    public UIRedPoint New;

    /// <summary>Time until the mode opens or closes. Hidden if the mode is locked or always open.</summary>
    public Label Time;
    public SceneNode TimeBack;

    private RoomKind _kind;

    protected override void OnCreate()
    {
        _kind = RoomKind.Of(Mode);
        New.RedPointName = UnlockManager.RedPointOf(_kind.Lock);
        this.Watch(ShowLock, UnlockManager.Instance.FunctionUnlockCallback, SelfPlayerInfo.Instance.LoginCallback);
    }

    protected override void OnEnable() => Delay(ShowTime, 0, RefreshInterval);

    protected override void OnDisable() => CancelDelays();

    private void ShowLock() => Lock.SetActive(!UnlockManager.Instance.CheckUnlocked(_kind.Lock));

    private void ShowTime()
    {
        Time.Text = _kind.HoursText;
        TimeBack.SetActive(Time.Text != "");
    }
}
