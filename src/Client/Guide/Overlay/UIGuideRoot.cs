namespace Skirmish.Client;

/// <summary>
/// The layer over all screens on which a lesson shows its texts and marks, with a button for whoever needs none.
/// </summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideRoot")]
public sealed class UIGuideRoot : UIMenu<UIGuideRoot>
{
    // In the hall it hangs below the money. In a battle it goes up into the corner, and covers nothing that is spoken of.
    private const float WayUp = 44;

    public SceneNode Root;

    /// <summary>Leaves the guide, if one runs, and all that would follow.</summary>
    public Button SkipBtn;

    private bool _isUp;

    /// <summary>Something of it wants to be read.</summary>
    public static bool IsSpeaking => UIGuideTips.HasInstance || UIGuideIconTips.HasInstance;

    /// <summary>For when nothing else may be touched.</summary>
    public static bool IsWayOut(SceneNode node) => HasInstance && node.IsBelow(Instance.SkipBtn.SceneNode);

    // Before the player has a name there is nothing to skip, and a battle with settings has a way out of its own.
    private static bool CanSkip => GuideManager.IsTeaching && !HallSetUserNameState.IsInstanceActive && !UIBattleSettings.IsVisable
        && !(UIBattle.HasInstance && UIBattle.Instance.SettingBtn.SceneNode.ActiveSelf);

    protected override void OnUpdate()
    {
        SkipBtn.SceneNode.SetActive(CanSkip);
        if (_isUp != GameWorld.HasInstance)
        {
            _isUp = !_isUp;
            SkipBtn.SceneNode.Rectangle!.AnchoredPosition += new Vector2(0, _isUp ? WayUp : -WayUp);
        }

        var isCovered = GuideManager.IsTeaching ? UIHighlightArea.IsCovered : UIPopupManager.Instance.PopupList.Count > 0;
        Root.SetActive(!UIBattleSettings.IsVisable && !isCovered);
    }

    [Control]
    private void OnClickSkip() => GuideManager.Instance.SkipAll();
}
