namespace Skirmish.Client;

/// <summary>Warns a player who does nothing that a bot is about to take over, and then says that it has.</summary>
[ResourceConfig("UI/Battle/UIHangUpNotify")]
[AutoCreateSingleton]
public sealed class UIHangUpNotify : UIMenu<UIHangUpNotify>
{
    public SceneNode LeftTimeNode;
    public SceneNode HangeUpNode;
    public Label LeftTimeTxt;

    private float _leftTime;

    /// <param name="leftTime">Seconds; none are left once the bot plays.</param>
    public static void Show(float leftTime) => Instance.Init(leftTime);

    public void Init(float leftTime)
    {
        _leftTime = leftTime;
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (_leftTime > 0)
            Init(_leftTime - Clock.Step);
    }

    private void Refresh()
    {
        LeftTimeNode.SetActive(_leftTime > 0);
        HangeUpNode.SetActive(_leftTime <= 0);
        if (_leftTime > 0)
            LeftTimeTxt.Text = Utility.ToCachedString((int)MathF.Ceiling(_leftTime));
    }
}
