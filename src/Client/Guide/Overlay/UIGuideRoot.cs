namespace Skirmish.Client;

/// <summary>What explains the game lies in it, over everything else, with the way out. With it, all of that goes.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideRoot")]
public sealed class UIGuideRoot : UIMenu<UIGuideRoot>
{
    public SceneNode Root;

    /// <summary>Leaves the guide, if one runs.</summary>
    public Button SkipBtn;

    /// <summary>For when nothing else may be touched.</summary>
    public static bool IsWayOut(SceneNode node) => HasInstance && node.IsBelow(Instance.SkipBtn.SceneNode);

    protected override void OnUpdate() => SkipBtn.SceneNode.SetActive(GuideManager.CurrentGuide != null);

    [Control]
    private void OnClickSkip() => GuideManager.Instance.SkipCurrentGuide();
}
