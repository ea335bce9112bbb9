namespace Skirmish.Client;

/// <summary>A game mode in the list of all modes. Pressing it opens its room.</summary>
public sealed class ModeRoomButton : Component
{
    public SceneNode Picture;
    public Label Title;
    public Label About;
    public UILock Lock;
    public UIRedPoint New;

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

    [Control]
    private void OnOpen() => HallState.Go(_kind!.State);
}
