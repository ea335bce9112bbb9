namespace Skirmish.Client;

/// <summary>The end of a night watch, which nobody wins: what everybody did for it.</summary>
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
        foreach (var player in GameStuff.GameContext!.PlayerMgr.PlayerList.OrderByDescending(player => player.ShownScore))
            UIBattleEndPlayerScore.Create(PlayerRoot, usePool: false)!.Init(player);
    }
}
