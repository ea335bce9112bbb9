namespace Skirmish.Client;

/// <summary>
/// Shows a list of what the player got as it came: each chest is opened before his eyes, and everything else lies between. It
/// lives until the last of it was seen. Then coins and dewdrops fly to where they are counted.
/// </summary>
[ResourceConfig("UI/Popup/UIShowAwards")]
public sealed class UIShowAwards : UIMenu<UIShowAwards>
{
    private readonly Queue<Action> _shows = new();

    // Counters wait for what flies there at the end.
    private readonly Dictionary<Msg.ITEMTYPE, int> _coins = [];

    /// <summary>Only shows them: they are booked already.</summary>
    /// <param name="bgive">They came with something that was bought.</param>
    public static void Show(IEnumerable<AwardConsumeHandler.AppendAward> awards, bool bgive = false) =>
        Show(awards, group => UIPopupAward.Show(group, bgive), UIPopupChestAward.Show);

    /// <summary>The rewards of a passport's level.</summary>
    /// <param name="honourAwd">What the golden passport would add.</param>
    public static void ShowBPAward(IEnumerable<AwardConsumeHandler.AppendAward> awards, Msg.Award? honourAwd) => Show(
        awards, group => UIPopupAward.ShowBPAward(group, honourAwd),
        (group, chest) => UIPopupChestAward.ShowBPAward(group, chest, honourAwd));

    private static void Show(
        IEnumerable<AwardConsumeHandler.AppendAward> awards,
        Action<List<AwardConsumeHandler.AppendAward>> show, Action<List<AwardConsumeHandler.AppendAward>, uint> open)
    {
        var groups = Group(awards);
        if (groups.Count == 0)
            return;
        if (!HasInstance)
            CreateInstance();
        foreach (var group in groups)
            Instance._shows.Enqueue(group[0].Award.BoxId is not 0 and var chest ? () => open(group, chest) : () => show(group));
        var all = groups.SelectMany(group => group).Select(gain => gain.Award).ToList();
        Instance.HoldBack(Msg.ITEMTYPE.Money, Item.Sum(all, Msg.ITEMTYPE.Money));
        Instance.HoldBack(Msg.ITEMTYPE.Diamond, Item.Sum(all, Msg.ITEMTYPE.Diamond));
        Instance.OnUpdate();
    }

    protected override void OnUpdate()
    {
        // A dialog that was answered lives on, unseen.
        if (UIPopupAward.HasInstance || UIPopupChestAward.HasInstance || UIPopupDialog.IsVisable || UIShowQuickUse.IsAsking)
            return;
        if (_shows.TryDequeue(out var show))
        {
            show();
            return;
        }
        if (_coins.Count > 0 && UIPopupAwardGold.HasInstance)
            return;
        var (currency, count) = _coins.FirstOrDefault();
        HoldBack(currency, -count);
        if (_coins.Count == 0)
            Close();
        if (count > 0)
            UIPopupAwardGold.Show(currency, (uint)count, UISystem.Instance.SceneNode.Position);
    }

    protected override void OnInvisable()
    {
        foreach (var (currency, count) in _coins.ToArray())
            HoldBack(currency, -count);
    }

    private void HoldBack(Msg.ITEMTYPE currency, int count)
    {
        if (count == 0)
            return;
        SelfPlayerInfo.Instance.FindAttr(currency)!.ShowBias -= count;
        _coins[currency] = _coins.GetValueOrDefault(currency) + count;
        if (_coins[currency] == 0)
            _coins.Remove(currency);
    }

    /// <summary>
    /// Awards that follow each other and are of the same chest, or of none. In each group, equal ones are added up.
    /// </summary>
    private static List<List<AwardConsumeHandler.AppendAward>> Group(IEnumerable<AwardConsumeHandler.AppendAward> awards)
    {
        // Merging adds up in the records themselves, and others may still look at these.
        var gains = awards.Select(gain => gain with { Award = gain.Award.Clone() }).ToList();
        return
        [
            .. from chest in Util.MergeChestAwards(gains.Select(gain => gain.Award))
               select Util.MergeAwards(chest.Awards).ConvertAll(award => gains.Find(gain => ReferenceEquals(gain.Award, award))!),
        ];
    }
}
