namespace Skirmish.Client;

/// <summary>The page with the news.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNotices")]
public sealed class UIHallNotices : PrefabInstance<UIHallNotices>
{
    public NewsSheet Sheet;

    protected override void OnAwake() =>
        this.Watch(() => Sheet.Show(NoticeManager.Instance.Notices), NoticeManager.Instance.DataChgDlg);
}
