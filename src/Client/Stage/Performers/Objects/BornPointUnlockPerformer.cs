namespace Skirmish.Client;

/// <summary>Tells for some seconds that the home of its camp has opened.</summary>
public sealed class BornPointUnlockPerformer : EntityPerformer
{
    public SceneNode NotifyNode;

    /// <summary>Mirrored with the model, so that its text can be read.</summary>
    [Optional] public SceneNode? FlipNode;

    public float ShowTime = 3;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        var home = GameStuff.GameContext!.Map.GetBornPoint(_entity.CampId);
        NotifyNode.SetActive(home is { Locked: false } && GameStuff.LogicTotalTime < home.Info.UnlockSec + ShowTime);
        if (FlipNode)
            FlipNode.LocalScale = SceneNode.LocalScale;
    }
}
