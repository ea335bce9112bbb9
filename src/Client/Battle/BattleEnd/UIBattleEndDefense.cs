namespace Skirmish.Client;

/// <summary>Nobody wins a night watch. What everybody did for it is there to be seen.</summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndDefense")]
public sealed class UIBattleEndDefense : UIBattleEnd<UIBattleEndDefense>
{
    public SceneNode PlayerRoot;
    public string Bgm = "";

    protected override string Music => Bgm;
    protected override float Pause => 0.15f;

    protected override void OnVisable()
    {
        base.OnVisable();
        Utility.RemoveAllChild(PlayerRoot, "");
        foreach (var player in GameStuff.GameContext!.PlayerMgr.PlayerList)
            UIBattleEndPlayerScore.Create(PlayerRoot, usePool: false)!.Init(player);
    }
}
