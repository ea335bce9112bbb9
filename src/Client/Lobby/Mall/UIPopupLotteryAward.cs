using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the results of the lottery one by one. Chests come last and are opened.</summary>
[ResourceConfig("UI/Popup/UIPopupLotteryAward")]
public sealed class UIPopupLotteryAward : UIMenu<UIPopupLotteryAward>
{
    private const float DrawInterval = 0.15f;
    private const float CloseDelay = 0.5f;

    public RowList TraParents;
    public SceneNode ObjContinue;

    private IDisposable? _delayedCounters;

    /// <param name="delayedCounters">Disposed when all results are shown, so that the currency counters are updated.</param>
    public static void Show(Gains gains, IDisposable? delayedCounters = null)
    {
        var popup = ShowPopup();
        popup._delayedCounters = delayedCounters == null ? null : popup.Hold(delayedCounters);
        popup.StartRoutine(popup.DoShow([.. DrawsOf(gains).Where(draw => draw.Count > 0).OrderBy(IsChest)]));
    }

    private static IEnumerable<List<AwardConsumeHandler.AppendAward>> DrawsOf(Gains gains)
    {
        var next = 0;
        foreach (var draw in ((Msg.CSRspLottery)gains.Message).LotteryAwards)
        {
            yield return [.. gains.Awards.Skip(next).Take(draw.Awards.Count)];
            next += draw.Awards.Count;
        }
    }

    private static bool IsChest(List<AwardConsumeHandler.AppendAward> draw) => draw[0].Award.BoxId != 0;

    private IEnumerator DoShow(List<List<AwardConsumeHandler.AppendAward>> draws)
    {
        ObjContinue.SetActive(false);
        for (var i = 1; i <= draws.Count; i++)
        {
            TraParents.Fill(draws.Take(i), (UILotteryAwardItem item, List<AwardConsumeHandler.AppendAward> draw) => item.Show(draw));
            AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_box_show");
            yield return Wait.Seconds(DrawInterval);
        }

        // The popup stays open until the replacements for items that the player already owned are shown.
        while (TraParents.SceneNode.GetAllBelow<UILotteryAwardItem>().Any(card => card.IsConverting))
            yield return null;
        foreach (var chest in draws.Where(IsChest))
        {
            UIPopupChestAward.Show(chest, chest[0].Award.BoxId);
            while (UIPopupChestAward.HasInstance)
                yield return null;
        }
        _delayedCounters?.Dispose();
        yield return Wait.Seconds(CloseDelay);
        ObjContinue.SetActive(true);
    }

    [Control]
    private void OnClickClose()
    {
        if (ObjContinue.ActiveSelf)
            Close();
    }
}
