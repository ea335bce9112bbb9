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
    public static void Show(IEnumerable<AwardConsumeHandler.AppendAward> awards, string? otherPrompt = null)
    {
        var groups = Group(awards);
        if (groups.Count == 0)
            return;
        if (!HasInstance)
            CreateInstance();
        foreach (var group in groups)
        {
            Instance._shows.Enqueue(group[0].Award.BoxId is not 0 and var chest
                ? () => UIPopupChestAward.Show(group, chest)
                : () => UIPopupAward.Show(group, otherPrompt: otherPrompt));
        }
        Instance.HoldBack(Item.Sum(groups.SelectMany(group => group).Select(gain => gain.Award), Msg.ITEMTYPE.Money));
        Instance.OnUpdate();
    }

    protected override void OnUpdate()
    {
        // The dialog asks whether to wear what came last. One that was answered lives on, unseen.
        if (UIPopupAward.HasInstance || UIPopupChestAward.HasInstance || UIPopupDialog.IsVisable)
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
