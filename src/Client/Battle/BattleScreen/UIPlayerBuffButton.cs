namespace Skirmish.Client;

/// <summary>A buff, with its level and remaining time.</summary>
public sealed class UIPlayerBuffButton : ExplainedIcon
{
    public Image ImgTimeRatio;

    /// <summary>Empty if the buff has only one level.</summary>
    public Label Lvl;

    // The buff's data and not the buff, because buffs are pooled and reused.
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
