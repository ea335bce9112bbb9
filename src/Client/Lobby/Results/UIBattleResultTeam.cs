using System.Collections;

namespace Skirmish.Client;

/// <summary>The result of a battle between two teams.</summary>
[ResourceConfig("UI/Hall/Result/UIBattleResultTeam")]
public sealed class UIBattleResultTeam : UIMenu<UIBattleResultTeam>
{
    // In seconds.
    private const float TitleInterval = 0.2f, TitleDuration = 0.25f;

    public string AudioWon = "AbRes/Audio/UI/ui_title_horn";
    public string AudioLost = "AbRes/Audio/UI/ui_title_speedline";
    public string AudioTitle = "AbRes/Audio/UI/tick";
    public OutcomeRibbon Outcome;
    public SceneNode FirstWinObj;

    /// <summary>The best player of both teams.</summary>
    public SceneNode ObjMvp;
    public PreviewSlot MvpFighter;
    public Label TxtMvpName;

    public Label TxtMode;
    public Label TxtTime;
    public TabButtonGroup Tabs;

    /// <summary>The player's own team comes first.</summary>
    public BattleResultSide[] Sides;

    /// <summary>Shown if other players are in the player's team.</summary>
    public SceneNode ObjChat;

    private BattleEvalData _battle;

    public static void Open(BattleEvalData battle)
    {
        CreateInstance();
        Instance.InitResult(battle);
    }

    private void InitResult(BattleEvalData battle)
    {
        _battle = battle;
        AudioManager.Instance.PlaySound(battle.SelfTeam.WinType == Msg.WINTYPE.Fail ? AudioLost : AudioWon);
        Outcome.Show(battle);
        FirstWinObj.SetActive(battle.IsFirstWin);
        ObjChat.SetActive(SelfPlayerInfo.Instance.TeamInfo.HasOtherMembers);
        ShowMvp();

        var map = ResMetaManager<MapConfig>.Instance.GetRes(battle.Result.MapId);
        TxtMode.Text = map == null ? "" : $"{Texts.Get($"GameMode_{(int)map.Mode}")} · {map.LocalizedName}";
        TxtTime.Text = Util.TimeToString(battle.Result.Duration, 2, bSimple: true);
        if (!HasTalents())
            Tabs.Hide((int)BattleResultPage.Talents);
        ShowSides();
        Tabs.OnSwitch(ShowSides);
        StartRoutine(PresentTitles());
    }

    [Control]
    private void OnClickWatch() => HallEvalState.Watch(_battle);

    [Control]
    private void OnClickShare() => UIShare.ShowBattle(_battle);

    private void ShowMvp()
    {
        var best = _battle.Result.CampResult.Camp.SelectMany(camp => camp.PlayerStat).FirstOrDefault(BattleTitles.IsMvp);
        ObjMvp.SetActive(best != null);
        if (best != null)
            MvpFighter.Show(best.Id, best.LastRoleId);
        TxtMvpName.Text = best?.UsrName ?? "";
    }

    // The titles appear one after the other.
    private IEnumerator PresentTitles()
    {
        var titles = Sides.SelectMany(side => side.SceneNode.GetAllBelow<UIBattleResultItem>())
            .Where(row => row.HasTitles).Select(row => row.TxtTitle.SceneNode).ToList();
        titles.ForEach(title => title.LocalScale = Vector3.Zero);
        foreach (var title in titles)
        {
            yield return Wait.Seconds(TitleInterval);
            title.ScaleTo(1, TitleDuration);
            AudioManager.Instance.PlaySound(AudioTitle);
        }
    }

    private bool HasTalents() => _battle.Result.CampResult.Camp.SelectMany(camp => camp.PlayerStat)
        .Any(stat => stat.Roles.LastOrDefault() is { Talents.Count: > 0 });

    private void ShowSides()
    {
        var camps = _battle.Teams.Take(Sides.Length).ToArray();
        for (var i = 0; i < Sides.Length; i++)
        {
            Sides[i].SceneNode.SetActive(i < camps.Length);
            if (i < camps.Length)
                Sides[i].Show(_battle, camps[i], (BattleResultPage)Tabs.CurIndex);
        }
    }
}
