namespace Skirmish.Screens;

/// <summary>Uses different colors and sprites for VIPs.</summary>
public sealed class UIVipTag : Component
{
    [Optional] public Image? Img;
    public Sprite? SprNormal;
    public Sprite? SprVip;

    [Optional] public Label? Txt;
    public Color ColNormal = Color.White;
    public Color ColVip = Color.White;

    [Optional] public Shadow? TxtOut;
    public Color ColOutNormal = Color.White;
    public Color ColOutVip = Color.White;

    private bool _bVip;

    public void SetVip(bool bVip)
    {
        _bVip = bVip;
        Refresh();
    }

    public void Refresh()
    {
        if (Img && SprNormal && SprVip)
            Img.Sprite = _bVip ? SprVip : SprNormal;
        if (Txt)
            Txt.Color = _bVip ? ColVip : ColNormal;
        if (TxtOut)
            TxtOut.Color = _bVip ? ColOutVip : ColOutNormal;
    }

    protected override void OnCreate() => Refresh();
}
