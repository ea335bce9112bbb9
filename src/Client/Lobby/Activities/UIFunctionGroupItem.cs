namespace Skirmish.Client;

/// <summary>A feature in the poll.</summary>
public sealed class UIFunctionGroupItem : Component
{
    public UINetRawImage ShowImage;
    public Label TxtDes;
    public Button LikeBtn;
    public SceneNode ObjShowLike;
    public Label LikeCount;

    private Action? _clickAction;

    /// <param name="isShowRes">True if the results are shown, because the player has voted.</param>
    public void Init(Msg.CSDTFunction function, bool isShowRes, Action clickAction)
    {
        _clickAction = clickAction;
        ShowImage.SetCDNRes($"{function.Picture}.png");
        TxtDes.Text = function.Desc;
        LikeCount.Text = $"{function.LikeCount}";
        ObjShowLike.SetActive(isShowRes);
        LikeBtn.SceneNode.SetActive(!isShowRes);
    }

    [Control] private void OnClick() => _clickAction?.Invoke();
}
