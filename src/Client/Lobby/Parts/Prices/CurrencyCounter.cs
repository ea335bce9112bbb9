namespace Skirmish.Client;

/// <summary>
/// The player's balance in one currency. It is not updated while an award animation holds it back. In templates: <c>&lt;CurrencyCounter
/// Kind="Money"/&gt;</c>.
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
        _attr = SelfPlayerInfo.Instance.FindAttr(kind) ?? throw new ArgumentException($"{kind} is not a currency");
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

/// <summary>
/// A counter in a <see cref="CurrencyBar"/>. Pressing it describes the currency, or opens the shop page where it is sold.
/// </summary>
public sealed class CurrencyChip : CurrencyCounter
{
    /// <summary>Shown if the currency can be bought with real money.</summary>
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
