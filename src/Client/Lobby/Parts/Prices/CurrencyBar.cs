namespace Skirmish.Client;

/// <summary>The player's money. In templates: <c>&lt;CurrencyBar Kinds="Money Diamond"/&gt;</c>.</summary>
public sealed class CurrencyBar : Component
{
    public Msg.ITEMTYPE[] Kinds = [Msg.ITEMTYPE.Money, Msg.ITEMTYPE.Diamond];
    public RowList Counters;

    /// <summary>Where coins fly to. Null for what is not shown here.</summary>
    public SceneNode? Find(Msg.ITEMTYPE kind) => Counters.SceneNode.GetAllBelow<CurrencyCounter>()
        .Where(counter => counter.Kind == kind).Select(counter => counter.Icon.SceneNode).FirstOrDefault();

    protected override void OnCreate() =>
        Counters.Fill(Kinds, (CurrencyCounter counter, Msg.ITEMTYPE kind) => counter.Show(kind));
}
