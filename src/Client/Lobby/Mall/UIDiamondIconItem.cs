namespace Skirmish.Client;

/// <summary>Shows how many of the player's diamonds were bought, and how many were free.</summary>
public sealed class UIDiamondIconItem : Component
{
    public Label TxtDiamondBoughtCnt;
    public Label TxtDiamondFree;

    protected override void OnCreate() => this.Watch(RefreshDiamond, SelfPlayerInfo.Instance.Diamond.ChangeCallback);

    private void RefreshDiamond()
    {
        var diamonds = SelfPlayerInfo.Instance.Diamond;
        TxtDiamondBoughtCnt.Text = Util.NumberToString(diamonds.LimitCount);
        TxtDiamondFree.Text = Util.NumberToString(diamonds.FreeCount);
    }
}
