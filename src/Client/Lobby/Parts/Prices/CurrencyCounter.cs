namespace Skirmish.Client;

/// <summary>
/// How much the player has of one currency. While he is still shown what he gets, it waits. Coins fly to it. In templates:
/// <c>&lt;CurrencyCounter Kind="Money"/&gt;</c>.
/// </summary>
public class CurrencyCounter : Component
{
    public Msg.ITEMTYPE Kind;
    public Image Icon;
    public Label Value;

    private PlayerAttr _attr;

    public void Show(Msg.ITEMTYPE kind)
    {
        Kind = kind;
        _attr = SelfPlayerInfo.Instance.FindAttr(kind) ?? throw new ArgumentException($"{kind} is no currency");
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.Token, (uint)kind);
        this.Watch(Refresh, _attr.ValueChangeDelg);
    }

    protected override void OnCreate()
    {
        if (Kind != Msg.ITEMTYPE.Null)
            Show(Kind);
    }

    private void Refresh() => Value.Text = Util.NumberToString(_attr.ShowValue);
}

/// <summary>The same in a bar. A press says what it is good for, or leads to where it is sold.</summary>
public sealed class CurrencyChip : CurrencyCounter
{
    /// <summary>There is more for money.</summary>
    public SceneNode More;

    protected override void OnStart() => More.SetActive(Kind == Msg.ITEMTYPE.Diamond && PayManager.PayOpened);

    [Control]
    private void OnExplain()
    {
        if (More.ActiveSelf)
            FunctionSkip.SkipTo(eFunSkipType.Mall, (int)eMallType.IAP);
        else
            UIPopupTips.ShowItem(SceneNode, AwardTips.Of(new() { Type = Kind }), eTipsPos.Below);
    }
}
