namespace Skirmish.Client;

/// <summary>One buff: its level, and how much of its time is over.</summary>
public sealed class UIPlayerBuffButton : ExplainedIcon
{
    public Image ImgTimeRatio;

    /// <summary>Empty when there is only one.</summary>
    public Label Lvl;

    // Not the buff itself, which is used again for another one.
    private BuffRes? _res;

    protected override (string Name, string Desc) Explanation => (_res!.GetLocalizadName(), _res.GetLocalizadDesc());

    public void Show(Buff buff)
    {
        if (buff.Res != _res)
        {
            _res = buff.Res;
            ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.BuffIcon, _res.IconId);
            TipsNode.SetActive(false);
        }
        Lvl.Text = buff.LvlCnt > 1 ? Utility.ToCachedString(buff.Lvl) : "";
        ImgTimeRatio.FillAmount = buff.LifeTimeMs > 0 ? 1 - (float)buff.LeftTimeMs / buff.LifeTimeMs : 0;
    }
}
