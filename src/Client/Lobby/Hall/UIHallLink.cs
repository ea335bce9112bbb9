namespace Skirmish.Client;

/// <summary>Shown while the connection to the server is lost.</summary>
[ResourceConfig("UI/Hall/UIHallLink")]
public sealed class UIHallLink : UIMenu<UIHallLink>
{
    // In seconds. Shorter interruptions are not shown.
    private const double NoteDelay = 1.5;

    public SceneNode Note;

    private double _lastConnected;

    protected override void OnEnable()
    {
        base.OnEnable();
        _lastConnected = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        if (HallConnector.Instance.HallNetwork.Logined)
            _lastConnected = Clock.RealTime;
        Note.SetActive(Clock.RealTime - _lastConnected > NoteDelay);
    }
}
