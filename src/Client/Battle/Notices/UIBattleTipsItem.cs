namespace Skirmish.Client;

/// <summary>One line of the feed: a message between the players whom it is about.</summary>
public sealed class UIBattleTipsItem : Component
{
    public CanvasGroup Group;
    public Image Bg;
    public UIBattleTipsPlayer Player1;
    public UIBattleTipsPlayer Player2;
    public Label Text;
    public float TxtMargin = 10;

    /// <summary>Room for a player beside the message.</summary>
    public float PlayerInfoWidth = 50;

    public Sprite BgSelf;
    public Sprite BgEnemy;

    /// <summary>In real time.</summary>
    public double InitTime { get; private set; }

    public void Init(BattlePlayer? p1, BattlePlayer? p2, uint camp, string txt, double initTime)
    {
        InitTime = initTime;
        Group.Alpha = 1;
        Bg.Sprite = camp == GameStuff.HostCamp ? BgSelf : BgEnemy;
        Player1.Show(p1);
        Player2.Show(p2);
        Text.Text = txt;
        Text.Align = p1 != null && p2 != null ? Align.Center : Align.Left;
        Text.Color = camp == GameStuff.HostCamp ? Player1.ColorSelf : Player1.ColorEnemy;

        var box = Text.SceneNode.Rectangle!;
        box.OffsetMin = box.OffsetMin with { X = Inset(p1) };
        box.OffsetMax = box.OffsetMax with { X = -Inset(p2) };
    }

    private float Inset(BattlePlayer? player) => TxtMargin + (player != null ? PlayerInfoWidth : 0);
}
