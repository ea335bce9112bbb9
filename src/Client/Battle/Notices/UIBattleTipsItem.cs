namespace Skirmish.Client;

/// <summary>A line of the event list: a text between the players that it is about.</summary>
public sealed class UIBattleTipsItem : Component
{
    public CanvasGroup Group;
    public Image Bg;
    public UIBattleTipsPlayer Player1;
    public UIBattleTipsPlayer Player2;
    public Label Text;
    public Sprite BgSelf;
    public Sprite BgEnemy;

    /// <summary>When the line was added, in seconds of real time.</summary>
    public double InitTime { get; private set; }

    public void Init(BattlePlayer? p1, BattlePlayer? p2, uint camp, string txt, double initTime)
    {
        InitTime = initTime;
        Group.Alpha = 1;
        Bg.Sprite = camp == GameStuff.HostCamp ? BgSelf : BgEnemy;
        Player1.Show(p1);
        Player2.Show(p2);
        Text.Text = txt;
        Text.Color = camp == GameStuff.HostCamp ? Player1.ColorSelf : Player1.ColorEnemy;
    }
}
