namespace Skirmish.Client;

/// <summary>
/// Shows a list of what the player got as it came: each chest is opened before his eyes, and everything else lies between. It
/// lives until the last of it was seen. Then the coins fly to the purse.
/// </summary>
[ResourceConfig("UI/Popup/UIShowAwards")]
public sealed class UIShowAwards : UIMenu<UIShowAwards>
{
    private readonly Queue<Action> _shows = new();
    private int _coins;
    private PlayerAttr? _gold;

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
        Instance.HoldBack(Item.Sum(groups.SelectMany(group => group).Select(gain => gain.Award), Msg.ITEMTYPE.Money));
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
        var coins = _coins;
        Close();
        if (coins > 0)
            UIPopupAwardGold.ShowGold((uint)coins, UISystem.Instance.SceneNode.Position);
    }

    protected override void OnInvisable() => HoldBack(-_coins);

    // Counters wait for the coins that fly there at the end.
    private void HoldBack(int coins)
    {
        _coins += coins;
        _gold ??= SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        _gold.ShowBias -= coins;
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
