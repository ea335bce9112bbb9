namespace Skirmish.Client;

/// <summary>A message about a side.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Battle/UIBattleEventTips2")]
public sealed class UIBattleEventTips2 : BattleBanner<UIBattleEventTips2>
{
    public SceneNode SelfNode;
    public SceneNode EnemyNode;
    public Label MsgSelf;
    public Label MsgEnemy;

    public static void Show(uint camp, string tips, float hideTime = 0)
    {
        if (CanShow)
            Instance.Init(camp, tips, hideTime);
    }

    private void Init(uint camp, string tips, float hideTime)
    {
        SelfNode.SetActive(camp == GameStuff.HostCamp);
        EnemyNode.SetActive(camp != GameStuff.HostCamp);
        MsgSelf.Text = MsgEnemy.Text = tips;
        Appear(hideTime);
    }
}
