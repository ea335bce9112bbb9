namespace Skirmish.Client;

[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndDraw")]
public sealed class UIBattleEndDraw : UIBattleEnd<UIBattleEndDraw>
{
    public string Bgm = "";

    protected override string Music => Bgm;
    protected override float ContinueDelay => 0.15f;
}
