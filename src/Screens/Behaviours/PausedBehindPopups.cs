namespace Skirmish.Screens;

/// <summary>
/// Pauses the animations of its node and children while a popup is open, so that the screen behind it does not have to be redrawn.
/// </summary>
public sealed class PausedBehindPopups : Component
{
    private bool _isPaused;

    protected override void OnUpdate()
    {
        var isPaused = UIPopupManager.Instance.PopupList.Count > 0;
        if (isPaused == _isPaused)
            return;
        _isPaused = isPaused;
        foreach (var player in SceneNode.GetAllBelow<ClipPlayer>(inactive: true))
            player.Enabled = !isPaused;
        foreach (var model in SceneNode.GetAllBelow<SkeletonAnimation>(inactive: true))
            model.AnimationPaused = isPaused;
    }
}
