using System.Collections;

namespace Skirmish.Client;

/// <summary>What a battle brought, part by part. One press anywhere shows all of it at once.</summary>
[ResourceConfig("UI/Hall/Result/UIBattleAwardExt")]
public sealed class UIBattleAwardExt : UIMenu<UIBattleAwardExt>
{
    public OutcomeRibbon Outcome;
    public SceneNode FirstWinObj;

    /// <summary>Why there is nothing this time.</summary>
    public SceneNode ObjHook;

    /// <summary>In the place of the league's points, after a battle that was not for them.</summary>
    public SceneNode ObjNotRank;

    /// <summary>What the player did.</summary>
    public RowList Deeds;

    /// <summary>In their order.</summary>
    public BattleShow[] Shows;
    public SceneNode ObjBtns;

    /// <summary>Lies over everything until all is shown.</summary>
    public SceneNode ObjHurry;

    public BattleOffer Offer;

    public MapOpinion Opinion;

    /// <summary>Shown if the player has a team.</summary>
    public SceneNode ObjChat;

    /// <summary>Where everybody fights for himself, there are places to be looked at.</summary>
    public SceneNode BtnPlaces;

    private BattleEvalData _battle;
    private bool _hurried;

    public static void ShowAward(BattleEvalData battle)
    {
        CreateInstance();
        Instance.InitAward(battle);
    }

    private void InitAward(BattleEvalData battle)
    {
        _battle = battle;
        Outcome.Show(battle);
        FirstWinObj.SetActive(battle.IsFirstWin);
        ObjChat.SetActive(SelfPlayerInfo.Instance.TeamInfo.HasOtherMembers);
        BtnPlaces.SetActive(battle.Result.CampResult.Camp.Count > 2);
        ObjHook.SetActive(battle.Result.IsHook);
        ObjNotRank.SetActive(battle.Result is { IsHook: false, Mode: Msg.PVPMODE.ModeMain });
        Deeds.Fill(DeedsOf(battle), (UIKeyValue row, (string Name, string Value) deed) =>
            (row.Key.Text, row.Value.Text) = (Texts.Get(deed.Name), deed.Value));
        Opinion.Show(battle);
        ObjBtns.SetActive(false);
        Offer.SceneNode.SetActive(false);
        foreach (var show in Shows)
            show.Prepare(battle);
        StartRoutine(Run());
    }

    private static IEnumerable<(string Name, string Value)> DeedsOf(BattleEvalData battle)
    {
        var stat = battle.SelfPlayer;

        // In a watch nobody fights against players, and only they count as sent to bed.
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
        foreach (var show in Shows.Where(show => show.SceneNode.ActiveSelf))
        {
            var run = _hurried ? null : show.StartRoutine(show.Run());
            while (run is { Done: false } && !_hurried)
                yield return null;
            run?.Stop();
            show.Finish();
            show.Celebrate();
            yield return UIPopupManager.Instance.WaitAllPopupClose();
        }
        ObjHurry.SetActive(false);
        ObjBtns.SetActive(true);
        Offer.Show(_battle.Result);
    }

    [Control]
    private void OnClickHurry() => _hurried = true;

    [Control]
    private void OnClickPlaces() => UIBattleResultMelee.Show(_battle);

    [Control]
    private void OnClickBack() => HallEvalState.GoBack();

    [Control]
    private void OnClickContinue() => HallEvalState.Continue();
}
