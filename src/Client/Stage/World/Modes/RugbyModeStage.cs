namespace Skirmish.Client;

[GameMode(GameMode.Rugby)]
public sealed class RugbyModeStage : GoalModeStage
{
    private SceneNode? _deliverTipsObj;

    protected override Entity? Goal =>
        GameStuff.GameContext is RugbyModeContext mode && GameStuff.HostEntity is { } host && mode.Ball?.DirectOwner == host
            ? mode.GetGoal(GameStuff.EnemyCamp) : null;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        if (Goal is { Performer: { } goal } && !_deliverTipsObj)
            _deliverTipsObj = ResourceManagerExt.LoadAndInstantiate(GameConfig.Instance.RugbyMode.DeliverTipsRes, goal.RootNode);
        if (_deliverTipsObj)
            _deliverTipsObj.SetActive(Goal != null);
    }

    public override void Uninitialize()
    {
        EngineObject.Destroy(_deliverTipsObj);
        _deliverTipsObj = null;
    }
}
