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

/// <summary>The same in a bar. A press says what it is good for.</summary>
public sealed class CurrencyChip : CurrencyCounter
{
    [Control]
    private void OnExplain() => UIPopupTips.ShowItem(SceneNode, AwardTips.Of(new() { Type = Kind }), eTipsPos.Below);
}
