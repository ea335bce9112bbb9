namespace Skirmish.Client;

/// <summary>A game mode in the list of all modes. Pressing it opens its room.</summary>
public sealed class ModeRoomButton : Component
{
    private const float RefreshInterval = 0.25f;

    public SceneNode Picture;
    public Label Title;
    public Label About;
    public UILock Lock;
    public UIRedPoint New;

    /// <summary>Time until the mode opens or closes.</summary>
    public Label Time;
    public SceneNode TimeBack;

    private RoomKind? _kind;

    public void Show(RoomKind kind)
    {
        if (_kind == kind)
            return;
        _kind = kind;
        (Title.Text, About.Text) = (kind.Title, kind.About);
        (Lock.LockFunc, New.RedPointName) = (kind.Lock, UnlockManager.RedPointOf(kind.Lock));
        Lock.Refresh();
        New.Refresh();
        ResourceManagerExt.LoadAndInstantiate($"UI/Hall/ModePictures/{kind.Mode}", Picture);
    }

    protected override void OnEnable() => Delay(ShowTime, 0, RefreshInterval);

    protected override void OnDisable() => CancelDelays();

    private void ShowTime()
    {
        Time.Text = _kind?.HoursText ?? "";
        TimeBack.SetActive(Time.Text != "");
    }

    [Control]
    private void OnOpen() => HallState.Go(_kind!.State);
}
