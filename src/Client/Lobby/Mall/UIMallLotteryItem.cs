using System.Globalization;

namespace Skirmish.Client;

/// <summary>A prize of the lottery, with its chance of winning.</summary>
public sealed class UIMallLotteryItem : Component
{
    public UIAwardItem AwdItem;
    public Label TxtChance;
    public SceneNode ImgMask;

    /// <summary>Marks a prize that was won in the last draw.</summary>
    public SceneNode ObjWin;
    public SceneNode ObjSpc;

    public void Init(Msg.LotteryAward prize)
    {
        AwdItem.InitAward(prize.Awards[0]);
        TxtChance.Text = string.Create(CultureInfo.InvariantCulture, $"{LotteryRules.ChanceOf(prize) * 100:0.#} %");
        ObjSpc.SetActive(prize.Index == LotteryRules.FirstPrize);
        Reset();
    }

    public void Reset()
    {
        Light(false);
        ObjWin.SetActive(false);
    }

    public void Light(bool on) => ImgMask.SetActive(on);

    public void Win()
    {
        ObjWin.SetActive(true);
        Tween.Kill(SceneNode);
        SceneNode.LocalScale = new(1.15f);
        SceneNode.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }
}
