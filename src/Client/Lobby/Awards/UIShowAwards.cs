namespace Skirmish.Client;

/// <summary>
/// Shows a list of awards in their order, each chest with its own opening popup. The instance lives until everything was shown. Then money
/// and diamonds fly to their counters.
/// </summary>
[ResourceConfig("UI/Popup/UIShowAwards")]
public sealed class UIShowAwards : UIMenu<UIShowAwards>
{
    private readonly Queue<Action> _shows = new();

    // Amounts that are held back from the counters until they fly there.
    private readonly Dictionary<Msg.ITEMTYPE, int> _coins = [];

    /// <summary>Set while more awards are being requested, so that money and diamonds only fly after the last ones.</summary>
    public static bool ExpectsMore { get; set; }

    /// <summary>True until the player has closed all awards. Money and diamonds may still fly afterwards.</summary>
    public static bool IsShowing => HasInstance && (IsPopupOpen || Instance._shows.Count > 0);

    // Dialogs are hidden, not destroyed, so HasInstance cannot be used for them.
    private static bool IsPopupOpen =>
        UIPopupAward.HasInstance || UIPopupChestAward.HasInstance || UIPopupDialog.IsVisable || UIShowQuickUse.IsAsking;

    /// <summary>Shows awards that have already been added to the account.</summary>
    /// <param name="bgive">True for a bonus that came with a purchase.</param>
    /// <param name="prompt">Shown below each award that is not from a chest.</param>
    public static void Show(IEnumerable<AwardConsumeHandler.AppendAward> awards, bool bgive = false, string prompt = "") =>
        Show(awards, group => UIPopupAward.Show(group, bgive, prompt), UIPopupChestAward.Show);

    /// <summary>Shows the awards of a passport level.</summary>
    /// <param name="honourAwd">The award that the golden passport would add.</param>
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
        if (IsPopupOpen)
            return;
        if (_shows.TryDequeue(out var show))
        {
            show();
            return;
        }
        if (ExpectsMore || (_coins.Count > 0 && UIPopupAwardGold.HasInstance))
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

    /// <summary>Groups consecutive awards from the same chest, or from none. Equal awards within a group are merged.</summary>
    private static List<List<AwardConsumeHandler.AppendAward>> Group(IEnumerable<AwardConsumeHandler.AppendAward> awards)
    {
        // Merging changes the records, so it works on copies.
        var gains = awards.Select(gain => gain with { Award = gain.Award.Clone() }).ToList();
        return
        [
            .. from chest in Util.MergeChestAwards(gains.Select(gain => gain.Award))
               select Util.MergeAwards(chest.Awards).ConvertAll(award => gains.Find(gain => ReferenceEquals(gain.Award, award))!),
        ];
    }
}
