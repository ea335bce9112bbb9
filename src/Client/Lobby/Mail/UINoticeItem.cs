namespace Skirmish.Client;

/// <summary>The title of a notice, with a pin until it was read.</summary>
public sealed class UINoticeItem : Component
{
    private static readonly Color[] TagColors = [Theme.Cherry, Theme.Moss, Theme.Primary];

    public Label TxtTitle;
    public Label TxtTag;

    /// <summary>Around the one that is open.</summary>
    public SceneNode Chosen;
    public SceneNode ImgState;

    private Action? _choose;

    public static void MarkRead(NoticeData notice)
    {
        if (IsRead(notice))
            return;
        AccountProfile.SetProfileInt(KeyOf(notice), 1);
        AccountProfile.Save();
    }

    public void Init(NoticeData notice, bool selected, Action choose)
    {
        _choose = choose;
        (TxtTitle.Text, TxtTag.Text) = (notice.Title, notice.Tag);
        TxtTag.Color = TagColors[(notice.TagType + 1) % TagColors.Length];
        Chosen.SetActive(selected);
        ImgState.SetActive(!IsRead(notice));
    }

    private static bool IsRead(NoticeData notice) => AccountProfile.GetProfileInt(KeyOf(notice), 0) == 1;

    private static string KeyOf(NoticeData notice) => $"_notice_read_{notice.Id}";

    [Control]
    private void OnClick() => _choose?.Invoke();
}
