namespace Skirmish.Client;

/// <summary>An activity in the list.</summary>
public sealed class UIActivityItem : Component
{
    // By tag type. The first colour is the default for unknown types.
    private static readonly Color[] TagColors = [Theme.Primary, Theme.Cherry, Theme.Moss, Theme.Cherry];

    public Label TxtTitle;
    public Label TxtTag;
    public SceneNode ObjSelected;

    /// <summary>Shown if the activity is new or has an award to claim.</summary>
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
