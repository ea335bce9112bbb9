using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// Money, medals or clan contribution earned in a battle, with a counting animation. Pressing it explains them and shows the weekly or
/// daily limit.
/// </summary>
public sealed class BattleGain : ResultAnimation
{
    /// <summary>Money or Medal. Null stands for clan contribution.</summary>
    public Msg.ITEMTYPE Kind;
    public CountUp Count;

    /// <summary>Shown if the limit is reached.</summary>
    public SceneNode ObjMaxTag;

    private BattleEvalData _battle;

    private int Amount => Kind == Msg.ITEMTYPE.Null ? (int)_battle.Result.AddCorpsContribute : _battle.CountOf(Kind);

    private bool IsFull => Kind switch
    {
        Msg.ITEMTYPE.Money => _battle.Result.EvalWeekMoney >= _battle.Result.EvalWeekMoneyLimit,
        Msg.ITEMTYPE.Medal => _battle.Result.EvalWeekMedal >= _battle.Result.EvalWeekMedalLimit,
        _ => Clan.SelfDayContribution >= MaxDayContribution,
    };

    private static CorpsManager Clan => CorpsManager.Instance;
    private static uint MaxDayContribution => Tables.CommonCfgInfo.DayCorpsContributeLimit;

    public override void Prepare(BattleEvalData battle)
    {
        _battle = battle;
        SceneNode.SetActive(Kind != Msg.ITEMTYPE.Null || SelfPlayerInfo.Instance.PlayerInfo.IsInCorps);
        Count.Run(0, 0);
        ObjMaxTag.SetActive(false);
    }

    public override IEnumerator Run()
    {
        Count.Run(0, Amount);
        while (Count.IsRunning)
            yield return null;
    }

    public override void Finish()
    {
        Count.Run(Amount, Amount);
        ObjMaxTag.SetActive(IsFull);
    }

    [Control]
    private void OnClickExplain()
    {
        var (title, text) = Kind switch
        {
            Msg.ITEMTYPE.Money => ("BA_WeekGold_Title", string.Join('\n', DescribeMoney())),
            Msg.ITEMTYPE.Medal => (
                "BA_WeekMedal_Title", Texts.Get(IsFull ? "BA_WeekMedal_Msg" : "BA_5", _battle.Result.EvalWeekMedalLimit)),
            _ => (
                "Corps_DayContributionProgress_Title",
                Texts.Get("Corps_DayContributionProgress_Content", Clan.SelfDayContribution, MaxDayContribution)),
        };
        UIPopupTips.ShowItem(SceneNode, Texts.Get(title), text);
    }

    // The bonus for the first win of the day doubles the amount. It has a line of its own, so that the lines add up to the total.
    private IEnumerable<string> DescribeMoney()
    {
        var result = _battle.Result;
        var baseAmount = _battle.IsFirstWin ? Amount / 2 : Amount;
        var main = result.Mode == Msg.PVPMODE.ModeEscapeKill ? "BA_Awd_Rank" : "BA_Awd_Fit";
        foreach (var (name, count) in new[]
        {
            (main, baseAmount - result.TeamAdd - result.EscapeKillMoney), ("BA_Awd_Team", result.TeamAdd),
            ("BA_Awd_Kill", result.EscapeKillMoney), ("BA_Awd_First", Amount - baseAmount),
        })
        {
            if (count > 0)
                yield return $"{Texts.Get(name)}: {count}";
        }
        yield return Texts.Get(IsFull ? "BA_WeekGold_Msg" : "BA_4", result.EvalWeekMoneyLimit);
    }
}
