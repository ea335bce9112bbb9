namespace Skirmish.Client;

/// <summary>The end of a battle in defense mode, which has no winner: lists the players' scores.</summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndDefense")]
public sealed class UIBattleEndDefense : UIBattleEnd<UIBattleEndDefense>
{
    public SceneNode PlayerRoot;
    public string Bgm = "";

    protected override string Music => Bgm;
    protected override float ContinueDelay => 0.15f;

    protected override void OnVisable()
    {
        base.OnVisable();
        Utility.RemoveAllChild(PlayerRoot, "");
        foreach (var player in GameStuff.GameContext!.PlayerMgr.PlayerList.OrderByDescending(player => player.ShownScore))
            UIBattleEndPlayerScore.Create(PlayerRoot, usePool: false)!.Init(player);
    }
}
