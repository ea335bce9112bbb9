namespace Skirmish.Client;

/// <summary>Texts for the outcome of a battle, and for a team's goal and score.</summary>
public static class BattleScore
{
    public static string OutcomeOf(BattleEvalData battle) => (battle.Result.Mode, battle.SelfTeam.WinType) switch
    {
        (Msg.PVPMODE.ModeEscapeKill, _) => Texts.Get("Result_Place", battle.SelfTeam.Rank + 1),

        // This mode has no winner.
        (Msg.PVPMODE.Pve, _) => Texts.Get("Finish_Watch_Over"),
        (_, Msg.WINTYPE.Win) => Texts.Get("Battle_Won"),
        (_, Msg.WINTYPE.Draw) => Texts.Get("Battle_Drawn"),
        _ => Texts.Get("Battle_Lost"),
    };

    public static (string Goal, string Score) Describe(BattleEvalData battle, Msg.CSDTCampData camp)
    {
        var name = Texts.Get(camp == battle.SelfTeam ? "BR_Camp_Self" : "BR_Camp_Enemy");
        if (ResMetaManager<MapConfig>.Instance.GetRes(battle.Result.MapId) is not { Mode: var mode })
            return (name, "");
        var goal = Texts.Get($"BR_Mode_{(int)mode}") is not "" and var common
            ? common
            : Texts.Get($"BR_Mode_{(int)mode}_{camp.Camp}");
        return (name + goal, ScoreOf(battle.Result, camp.Camp, mode));
    }

    private static string ScoreOf(Msg.CSNtfPvpStatus result, uint camp, GameMode mode)
    {
        var score = camp == 1 ? result.Camp1Score : result.Camp2Score;
        return mode switch
        {
            GameMode.Football or GameMode.Flag or GameMode.Rugby or GameMode.Robbery or GameMode.Kill or GameMode.Hook => $"{score}",
            GameMode.Dota or GameMode.CtrlArea or GameMode.TwoWayEscort or GameMode.Moba or GameMode.Moba2 => $"{score}%",

            // Only team 1 escorts the cart.
            GameMode.Escort when camp == 1 => $"{result.Camp1Score}/{result.Camp2Score}",
            _ => "",
        };
    }
}
