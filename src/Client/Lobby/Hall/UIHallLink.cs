namespace Skirmish.Client;

/// <summary>Shown while the connection to the server is lost.</summary>
[ResourceConfig("UI/Hall/UIHallLink")]
public sealed class UIHallLink : UIMenu<UIHallLink>
{
    // In seconds. Shorter interruptions are not shown.
    private const double Patience = 1.5;

    public SceneNode Note;

    private double _lastSeen;

    protected override void OnEnable()
    {
        base.OnEnable();
        _lastSeen = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        if (HallConnector.Instance.HallNetwork.Logined)
            _lastSeen = Clock.RealTime;
        Note.SetActive(Clock.RealTime - _lastSeen > Patience);
    }
}
