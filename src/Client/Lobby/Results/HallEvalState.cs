using System.Collections;

namespace Skirmish.Client;

/// <summary>The state that shows the result of a battle, and then its awards.</summary>
public sealed class HallEvalState : HallState<HallEvalState>
{
    private Routine? _routine;

    // Its results arrived while those of another battle are shown.
    private static BattleEvalData? _next;

    /// <summary>The last battle. Null after its results have been shown.</summary>
    public static BattleEvalData? EvalData { get; private set; }

    public override bool CanGoBack => false;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <summary>Shows the battle's results when the state is entered, or after the current ones.</summary>
    public static void Add(BattleEvalData battle)
    {
        if (IsInstanceActive)
            _next = battle;
        else
            EvalData = battle;
    }

    public static void Clear() => (EvalData, _next) = (null, null);

    /// <summary>Opens the team's room. Without a team, it opens a new one.</summary>
    public static void Continue()
    {
        if (!Team.IsValid)
            Team.CreateLocalTeam(EvalData?.Result.Mode is > Msg.PVPMODE.ModeRank and var mode ? mode : Msg.PVPMODE.Normal);
        Team.EnterHallModeState();
    }

    /// <summary>Returns to the hall. The player leaves their team.</summary>
    public static void GoBack()
    {
        if (Team.IsValid)
            Team.ReqLeaveTeam(_ => HallState.Go(HallMainState.Name));
        else
            HallState.Go(HallMainState.Name);
    }

    /// <summary>Plays the replay of the battle from the player's view, and then shows the results again.</summary>
    public static void Watch(BattleEvalData battle) => BattleState.CreateReplay(
        CdnFileData.ReplayFolder(battle.Result.PvpId), SelfPlayerInfo.Instance.UserId, () => HallState.ShowResult(battle));

    public override void OnEnterState(object? arg)
    {
        AudioManager.Instance.SetBgm("AbRes/Audio/Bgm/results");
        Scheduler.Instance.StartCoroutine(Show(EvalData!), ref _routine);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.StopCoroutine(ref _routine);
        (EvalData, _next) = (_next, null);
        HallState.ClosePopups();
        UIBattleResultTeam.DestroyInstance();
        UIBattleAwardExt.DestroyInstance();
        HallState.PlayBgm(true);
        // These pages use the largest pictures, which are not needed until the next battle.
        Scheduler.Instance.AddSingleTask(static () => BattleState.ReleaseMemory(GCCollectionMode.Aggressive), 0);
    }

    private static IEnumerator Show(BattleEvalData battle)
    {
        // Waits a frame, so that all listeners have processed the result.
        yield return null;
        yield return UIPopupManager.Instance.WaitAllPopupClose();

        var map = ResMetaManager<MapConfig>.Instance.GetRes(battle.Result.MapId);
        if (map != null && GameCommon.NeedTeamResult(map.Mode))
        {
            UIBattleResultTeam.Open(battle);
            while (UIBattleResultTeam.HasInstance)
                yield return null;
        }

        // The buttons of this screen leave the state.
        if (!battle.IsCustom)
            UIBattleAwardExt.ShowAward(battle);
        else if (Team.IsValid)
            Continue();
        else
            HallState.Go(HallMainState.Name);
    }
}
