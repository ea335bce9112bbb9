namespace Skirmish.Client;

/// <summary>Notices from the server.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNotices")]
public sealed class UIHallNotices : PrefabInstance<UIHallNotices>
{
    public NoticeSheet Sheet;

    protected override void OnAwake() =>
        this.Watch(() => Sheet.Show(NoticeManager.Instance.Notices), NoticeManager.Instance.DataChgDlg);
}
