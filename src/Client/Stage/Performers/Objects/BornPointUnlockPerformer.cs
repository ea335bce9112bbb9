namespace Skirmish.Client;

/// <summary>Shows for some seconds that the spawn area of its side has opened.</summary>
public sealed class BornPointUnlockPerformer : EntityPerformer
{
    public SceneNode NotifyNode;

    /// <summary>Mirrored like its parent, which cancels out, so that its text stays readable.</summary>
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
