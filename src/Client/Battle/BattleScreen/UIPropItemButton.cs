namespace Skirmish.Client;

/// <summary>A short press uses the item. A long press only shows its description.</summary>
public sealed class UIPropItemButton : Component
{
    private const double LongPressSeconds = 1;

    public Image ImgIcon;
    public Label TxtName;
    public Image CdImg;
    public Label TxtCount;
    public SceneNode TipsNode;
    public Label TipsName;
    public Label TipsDesc;

    private PropItemData? _itemData;
    private Action<uint>? _use;
    private double? _pressTime;
    private bool _showTips;

    public void Init(PropItemData itemData, Action<uint> use)
    {
        (_itemData, _use) = (itemData, use);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.UseItem, itemData.Id);
        TxtName.Text = TipsName.Text = itemData.PropData?.Name ?? "";
        TipsDesc.Text = itemData.PropData?.Desc ?? "";
    }

    protected override void OnLateUpdate()
    {
        if (_itemData == null)
            return;

        _showTips |= Clock.RealTime - _pressTime > LongPressSeconds;
        TipsNode.SetActive(_pressTime != null && _showTips);
        TxtCount.Text = Utility.ToCachedString(_itemData.LeftCnt);
        CdImg.FillAmount = GetCooldown(_itemData);
    }

    protected override void OnDisable() => _pressTime = null;

    // The remaining cooldown from 0 to 1. Returns 1 if no items are left.
    private static float GetCooldown(PropItemData item)
    {
        if (item.LeftCnt < 1)
            return 1;
        if (item is not { LastUseFrame: > 0, PropData.InternalCD: > 0 and var cooldownMs })
            return 0;
        return Math.Max(0, 1 - (float)(GameStuff.CurrentFrame - item.LastUseFrame) * GameStuff.MsPerFrame / cooldownMs);
    }

    [Control]
    private void OnPress() => (_pressTime, _showTips) = (Clock.RealTime, false);

    [Control]
    private void OnRelease() => _pressTime = null;

    [Control]
    private void OnClick()
    {
        if (!_showTips)
            _use!(_itemData!.Id);
    }
}
