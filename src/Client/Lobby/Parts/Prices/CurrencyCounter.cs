namespace Skirmish.Client;

/// <summary>
/// How much the player has of one currency. While he is still shown what he gets, it waits. Coins fly to it. In templates:
/// <c>&lt;CurrencyCounter Kind="Money"/&gt;</c>.
/// </summary>
public sealed class CurrencyCounter : Component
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

    [Control]
    private void OnExplain() => UIPopupTips.ShowItem(SceneNode, AwardTips.Of(new() { Type = Kind }), eTipsPos.Below);
}
