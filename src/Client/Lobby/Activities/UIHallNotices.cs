namespace Skirmish.Client;

/// <summary>The page with the news.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNotices")]
public sealed class UIHallNotices : PrefabInstance<UIHallNotices>
{
    public NewsSheet Sheet;

    protected override void OnAwake() => this.Watch(ShowNotices, NoticeManager.Instance.DataChgDlg);

    // Two spaces indent a paragraph by the width of a Chinese character.
    private void ShowNotices() => Sheet.Show(
        [.. NoticeManager.Instance.Notices.Select(notice => notice with { Content = notice.Content.Replace("  ", "\u3000") })]);
}
