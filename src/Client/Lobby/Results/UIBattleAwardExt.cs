using System.Collections;

namespace Skirmish.Client;

/// <summary>The award screen after a battle. It plays its animations one by one, and a press anywhere skips them.</summary>
[ResourceConfig("UI/Hall/Result/UIBattleAwardExt")]
public sealed class UIBattleAwardExt : UIMenu<UIBattleAwardExt>
{
    public OutcomeRibbon Outcome;

    /// <summary>Shown to the winner of a free-for-all battle.</summary>
    public SceneNode ObjBRFirst;
    public SceneNode FirstWinObj;

    /// <summary>Shown if the player gets no awards because they were inactive.</summary>
    public SceneNode ObjHook;

    /// <summary>Shown instead of the league points after a quick battle, which does not count for the league.</summary>
    public SceneNode ObjNotRank;

    /// <summary>The player's statistics.</summary>
    public RowList Stats;

    /// <summary>The animations, in playing order.</summary>
    public ResultAnimation[] Shows;
    public SceneNode ObjBtns;

    /// <summary>Covers the screen during the animations. Pressing it skips them.</summary>
    public SceneNode ObjSkip;

    /// <summary>A shop offer that the battle has triggered.</summary>
    public BattleOffer Offer;
    public MapOpinion Opinion;

    /// <summary>Shown if other players are in the player's team.</summary>
    public SceneNode ObjChat;

    /// <summary>Opens the ranking of a free-for-all battle.</summary>
    public SceneNode BtnPlaces;

    private BattleEvalData _battle;
    private bool _isSkipped;

    public static void ShowAward(BattleEvalData battle)
    {
        CreateInstance();
        Instance.InitAward(battle);
    }

    private void InitAward(BattleEvalData battle)
    {
        _battle = battle;
        Outcome.Show(battle);
        ObjBRFirst.SetActive(battle is { Result.Mode: Msg.PVPMODE.ModeEscapeKill, SelfTeam.Rank: 0 });
        FirstWinObj.SetActive(battle.IsFirstWin);
        ObjChat.SetActive(SelfPlayerInfo.Instance.TeamInfo.HasOtherMembers);
        BtnPlaces.SetActive(battle.Result.CampResult.Camp.Count > 2);
        ObjHook.SetActive(battle.Result.IsHook);
        ObjNotRank.SetActive(battle.Result is { IsHook: false, Mode: Msg.PVPMODE.ModeMain });
        Stats.Fill(StatsOf(battle), (UIKeyValue row, (string Name, string Value) stat) =>
            (row.Key.Text, row.Value.Text) = (Texts.Get(stat.Name), stat.Value));
        Opinion.Show(battle);
        ObjBtns.SetActive(false);
        Offer.SceneNode.SetActive(false);
        foreach (var animation in Shows)
            animation.Prepare(battle);
        StartRoutine(Run());
    }

    private static IEnumerable<(string Name, string Value)> StatsOf(BattleEvalData battle)
    {
        var stat = battle.SelfPlayer;

        // The defense mode has no opposing players, and kills count only players.
        if (battle.Result.Mode == Msg.PVPMODE.Pve)
            yield return ("Result_Score", $"{stat.Score}");
        else
        {
            yield return ("Stat_Kills", $"{stat.KillNum}");
            yield return ("Stat_Assists", $"{stat.AssistKillNum}");
        }
        yield return ("Stat_Deaths", $"{stat.DeathNum}");
    }

    private IEnumerator Run()
    {
        foreach (var animation in Shows.Where(animation => animation.SceneNode.ActiveSelf))
        {
            var routine = _isSkipped ? null : animation.StartRoutine(animation.Run());
            while (routine is { Done: false } && !_isSkipped)
                yield return null;
            routine?.Stop();
            animation.Finish();
            animation.Celebrate();
            yield return UIPopupManager.Instance.WaitAllPopupClose();
        }
        ObjSkip.SetActive(false);
        ObjBtns.SetActive(true);
        Offer.Show(_battle.Result);
    }

    [Control]
    private void OnClickSkip() => _isSkipped = true;

    [Control]
    private void OnClickPlaces() => UIBattleResultMelee.Show(_battle);

    [Control]
    private void OnClickBack() => HallEvalState.GoBack();

    [Control]
    private void OnClickContinue() => HallEvalState.Continue();
}
