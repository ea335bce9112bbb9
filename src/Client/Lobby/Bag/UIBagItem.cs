namespace Skirmish.Client;

/// <summary>A thing in the bag, or an empty place.</summary>
public sealed class UIBagItem : Component
{
    public SceneNode ObjBase;
    public Image ImgIcon;
    public Label TxtCnt;

    /// <summary>The player has not looked at it yet.</summary>
    public SceneNode ObjState;
    public SceneNode ObjUsing;
    public SceneNode ObjSelect;

    private GoodsData? _data;
    private Action<GoodsData>? _clickcb;

    public void Init(GoodsData? goods, bool selected, Action<GoodsData> click)
    {
        (_data, _clickcb) = (goods, click);
        ObjBase.SetActive(goods != null);
        ObjSelect.SetActive(selected);
        if (goods == null)
            return;
        ImgIcon.Sprite = AwardLook.IconOf(goods.ToAward());
        TxtCnt.Text = goods.Count > 1 ? $"{goods.Count}" : "";
        ObjState.SetActive(goods is not GoodsCoupon && !BagDataMgr.IsGoodsShowed(goods));
        ObjUsing.SetActive(goods.Used);
    }

    [Control]
    private void OnClick()
    {
        if (_data != null)
            _clickcb?.Invoke(_data);
    }
}
