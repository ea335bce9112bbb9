namespace Skirmish.Client;

/// <summary>An activity in the column.</summary>
public sealed class UIActivityItem : Component
{
    // By the label's type; the first one is also for those that nobody knows.
    private static readonly Color[] TagColors = [Theme.Primary, Theme.Cherry, Theme.Moss, Theme.Cherry];

    public Label TxtTitle;
    public Label TxtTag;
    public SceneNode ObjSelected;

    /// <summary>It is new, or has something for him.</summary>
    public SceneNode ImgState;

    private ActivityData? _data;
    private Action<ActivityData>? _click;

    public void Init(ActivityData data, bool isSelected, Action<ActivityData> click)
    {
        (_data, _click) = (data, click);
        TxtTitle.Text = data.Title;
        TxtTag.Text = data.IsUnreached ? Texts.Get("ActNotice_Tags_YG") : data.TitleTag;
        TxtTag.Color = TagColors[data.TitleTagType < TagColors.Length ? (int)data.TitleTagType : 0];
        TxtTag.SceneNode.SetActive(TxtTag.Text != "");
        ObjSelected.SetActive(isSelected);
        ImgState.SetActive(ActivityMgr.HasNews(data));
    }

    [Control] private void OnBtnClick() => _click!(_data!);
}
