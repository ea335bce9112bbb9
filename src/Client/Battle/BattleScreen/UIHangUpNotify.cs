namespace Skirmish.Client;

/// <summary>Warns an idle player that a bot is about to take over, and tells them when it has.</summary>
[ResourceConfig("UI/Battle/UIHangUpNotify")]
[AutoCreateSingleton]
public sealed class UIHangUpNotify : UIMenu<UIHangUpNotify>
{
    public SceneNode LeftTimeNode;
    public SceneNode HangeUpNode;
    public Label LeftTimeTxt;

    private float _leftTime;

    /// <param name="leftTime">Seconds until the bot takes over; 0 if it already has.</param>
    public static void Show(float leftTime) => Instance.Init(leftTime);

    public void Init(float leftTime)
    {
        _leftTime = leftTime;
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (_leftTime > 0)
            Init(_leftTime - Clock.DeltaTime);
    }

    private void Refresh()
    {
        LeftTimeNode.SetActive(_leftTime > 0);
        HangeUpNode.SetActive(_leftTime <= 0);
        if (_leftTime > 0)
            LeftTimeTxt.Text = Utility.ToCachedString((int)MathF.Ceiling(_leftTime));
    }
}
