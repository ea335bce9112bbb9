namespace Skirmish.Screens;

/// <summary>
/// Pauses the animations of its node and children while a popup is open, so that the screen behind it does not have to be redrawn.
/// </summary>
public sealed class PausedBehindPopups : Component
{
    private bool _still;

    protected override void OnUpdate()
    {
        var still = UIPopupManager.Instance.PopupList.Count > 0;
        if (still == _still)
            return;
        _still = still;
        foreach (var player in SceneNode.GetAllBelow<ClipPlayer>(inactive: true))
            player.Enabled = !still;
        foreach (var model in SceneNode.GetAllBelow<SkeletonAnimation>(inactive: true))
            model.AnimationPaused = still;
    }
}
