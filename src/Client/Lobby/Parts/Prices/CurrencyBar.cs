namespace Skirmish.Client;

/// <summary>The player's balance in several currencies. In templates: <c>&lt;CurrencyBar Kinds="Money Diamond"/&gt;</c>.</summary>
public sealed class CurrencyBar : Component
{
    public Msg.ITEMTYPE[] Kinds = [Msg.ITEMTYPE.Money, Msg.ITEMTYPE.Diamond];
    public RowList Counters;

    protected override void OnCreate() =>
        Counters.Fill(Kinds, (CurrencyCounter counter, Msg.ITEMTYPE kind) => counter.Show(kind));
}
