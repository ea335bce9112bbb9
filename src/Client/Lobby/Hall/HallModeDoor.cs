namespace Skirmish.Client;

/// <summary>Tells at the door of a way of playing that it is locked, or closed until later.</summary>
public sealed class HallModeDoor : Component
{
    private const float Interval = 0.25f;

    public Msg.PVPMODE Mode;
    public SceneNode Lock;

    /// <summary>Until it opens, or closes again. Nothing if it never does.</summary>
    public Label Time;
    public SceneNode TimeBack;

    protected override void OnEnable() => Delay(Refresh, 0, Interval);

    protected override void OnDisable() => CancelDelays();

    private void Refresh()
    {
        var (kind, now) = (RoomKind.Of(Mode), SelfPlayerInfo.Instance.GetSvrTimeOfDay());
        var hours = kind.Hours();
        var isUnlocked = UnlockManager.Instance.CheckUnlocked(kind.Lock);
        Lock.SetActive(!isUnlocked);
        TimeBack.SetActive(isUnlocked && !hours.IsWholeDay);
        if (TimeBack.ActiveSelf)
            Time.Text = Texts.Get(
                hours.IsOpen(now) ? "Main_EndOfTime" : "Main_StartOfTime",
                Util.TimeToString((uint)hours.UntilChange(now).TotalSeconds, 2, true));
    }
}
