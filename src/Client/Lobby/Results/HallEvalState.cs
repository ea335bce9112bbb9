using System.Collections;

namespace Skirmish.Client;

/// <summary>The results of a battle: how it ended, then what it brought.</summary>
public sealed class HallEvalState : HallState<HallEvalState>
{
    private Routine? _shows;

    /// <summary>The last battle, until the player has seen what came of it.</summary>
    public static BattleEvalData? EvalData { get; set; }

    public override bool CanGoBack => false;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <summary>To where the next battle of this kind begins.</summary>
    public static void Continue()
    {
        if (!Team.IsValid)
            Team.CreateLocalTeam(EvalData?.Result.Mode is > Msg.PVPMODE.ModeRank and var mode ? mode : Msg.PVPMODE.Normal);
        Team.EnterHallModeState();
    }

    /// <summary>To the hall. Whoever goes there has no team any more.</summary>
    public static void GoBack()
    {
        if (Team.IsValid)
            Team.ReqLeaveTeam(_ => HallState.Go(HallMainState.Name));
        else
            HallState.Go(HallMainState.Name);
    }

    /// <summary>Shows the battle again as the player saw it, and then this once more.</summary>
    public static void Watch(BattleEvalData battle) => BattleState.CreateReplay(
        CdnFileData.ReplayFolder(battle.Result.PvpId), SelfPlayerInfo.Instance.UserId, () => HallState.ShowResult(battle));

    public override void OnEnterState(object? arg)
    {
        AudioManager.Instance.SetBgm("AbRes/Audio/Bgm/results");
        Scheduler.Instance.StartCoroutine(Show(EvalData!), ref _shows);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.StopCoroutine(ref _shows);
        EvalData = null;
        HallState.ClosePopups();
        UIBattleResultTeam.DestroyInstance();
        UIBattleAwardExt.DestroyInstance();
        HallState.PlayBgm(true);
        // These pages have the largest pictures, and are not seen again before the next battle.
        Scheduler.Instance.AddSingleTask(static () => BattleState.ReleaseMemory(GCCollectionMode.Aggressive), 0);
    }

    private static IEnumerator Show(BattleEvalData battle)
    {
        // All who keep something of it have heard of it by then.
        yield return null;
        yield return UIPopupManager.Instance.WaitAllPopupClose();

        var map = ResMetaManager<MapConfig>.Instance.GetRes(battle.Result.MapId);
        if (map != null && GameCommon.NeedTeamResult(map.Mode))
        {
            UIBattleResultTeam.Open(battle);
            while (UIBattleResultTeam.HasInstance)
                yield return null;
        }

        // It leaves with one of its buttons.
        if (!battle.IsForFun)
            UIBattleAwardExt.ShowAward(battle);
        else if (Team.IsValid)
            Continue();
        else
            HallState.Go(HallMainState.Name);
    }
}
