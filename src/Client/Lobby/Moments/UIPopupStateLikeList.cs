namespace Skirmish.Client;

/// <summary>All players who like a post.</summary>
[ResourceConfig("UI/Hall/Moments/UIPopupStateLikeList")]
public sealed class UIPopupStateLikeList : UIMenu<UIPopupStateLikeList>
{
    private const int PerRow = 2;

    public ScrollViewFiller SVF;

    private MomentsDataCell _data;

    public static void Show(MomentsDataCell data)
    {
        var popup = ShowPopup();
        popup._data = data;
        popup.Refresh();
    }

    protected override void Initialize()
    {
        this.Listen(MomentsMgr.Instance.StateDataChgDlg, state =>
        {
            if (state == _data)
                Refresh();
        });
    }

    private void Refresh() => SVF.Fill(_data.LikeList.Chunk(PerRow));
}
