namespace Skirmish.Screens;

/// <summary>What moves here and below pauses while a popup is open: then nothing behind it has to be painted again.</summary>
public sealed class StillBehindPopups : Component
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
            model.Resting = still;
    }
}
