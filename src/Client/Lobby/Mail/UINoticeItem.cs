namespace Skirmish.Client;

/// <summary>A news title in the list, marked if unread.</summary>
public sealed class UINoticeItem : Component
{
    private static readonly Color[] TagColors = [Theme.Cherry, Theme.Moss, Theme.Primary];

    public Label TxtTitle;
    public Label TxtTag;

    /// <summary>Shown around the selected item.</summary>
    public SceneNode Chosen;
    public SceneNode ImgState;

    private Action? _choose;

    public void Init(NoticeData notice, bool selected, Action choose)
    {
        _choose = choose;
        (TxtTitle.Text, TxtTag.Text) = (notice.Title, notice.Tag);
        TxtTag.Color = TagColors[(notice.TagType + 1) % TagColors.Length];
        Chosen.SetActive(selected);
        ImgState.SetActive(!NoticeManager.IsRead(notice));
    }

    [Control]
    private void OnClick() => _choose?.Invoke();
}
