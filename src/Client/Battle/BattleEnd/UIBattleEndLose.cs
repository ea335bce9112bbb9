namespace Skirmish.Client;

[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndLose")]
public sealed class UIBattleEndLose : UIBattleEnd<UIBattleEndLose>
{
    public string LoseBgm = "";

    protected override string Music => LoseBgm;
    protected override float ContinueDelay => 0.2f;
}
