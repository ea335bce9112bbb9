namespace Skirmish.Client;

/// <summary>The outcome of a battle, in the same colour as at the end of the battle.</summary>
public sealed class OutcomeRibbon : Component
{
    public Image Ribbon;
    public Label Words;

    public void Show(BattleEvalData battle)
    {
        Words.Text = BattleScore.OutcomeOf(battle);
        Paint(Ribbon, battle);
    }

    public static void Paint(Image ribbon, BattleEvalData battle) => ribbon.Color = (battle.Result.Mode, battle.SelfTeam.WinType) switch
    {
        (Msg.PVPMODE.ModeEscapeKill, _) or (_, Msg.WINTYPE.Win) => ribbon.Color,
        (Msg.PVPMODE.Pve, _) or (_, Msg.WINTYPE.Fail) => Theme.Lost,
        _ => Theme.Drawn,
    };
}
