namespace Skirmish.Client;

[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndWin")]
public sealed class UIBattleEndWin : UIBattleEnd<UIBattleEndWin>
{
    public string WinBgm = "";

    protected override string Music => WinBgm;
}
