namespace Skirmish.Client;

/// <summary>A portrait or a frame to choose. One that the player does not have tells how to get it.</summary>
public sealed class UIPictureIcon : Component
{
    private static readonly Color Dark = new(0.72f, 0.66f, 0.6f);

    public Image Icon;
    public SceneNode Lock;
    public SceneNode ObjSelect;

    private Msg.ITEMTYPE _type;
    private uint _id;
    private bool _owned;
    private Action<uint>? _clickAction;

    public void Init(Msg.ITEMTYPE type, uint id, bool owned, bool selected, Action<uint> click)
    {
        (_type, _id, _owned, _clickAction) = (type, id, owned, click);
        if (type == Msg.ITEMTYPE.HeadPic)
            Util.SetPortraitContent(Icon, id);
        else
            Util.SetPictureFrameContent(Icon, id, Math.Max(1, SelfPlayerInfo.Instance.PlayerInfo.VipLvl));
        Icon.Color = owned ? Color.White : Dark;
        Lock.SetActive(!owned);
        ObjSelect.SetActive(selected);
    }

    [Control]
    private void OnClick()
    {
        if (_owned)
            _clickAction?.Invoke(_id);
        else if (Explain() is { } text)
            UIPopupTips.Show(text);
    }

    private string? Explain()
    {
        if (_type == Msg.ITEMTYPE.HeadPicFrame && _id == PlayerInfo.VipFrame)
            return Texts.Get("VIP_PicFrame", SelfPlayerInfo.Instance.PlayerInfo.VipLvl + 1);
        if (SkinDataMgr.Instance.GetSkinBaseInfoByHeadId(_id) is { } skin && _type == Msg.ITEMTYPE.HeadPic)
            return Texts.Get("RIC_Need_Skin", skin.Name);
        return (_type == Msg.ITEMTYPE.HeadPic ? Tables.GetPlayerHeadPicData(_id)?.Type : Tables.GetPlayerPicFrameData(_id)?.Type) switch
        {
            Msg.HEADPICGETTYPE.Shop => Texts.Get("RIC_Need_GoBuy"),
            Msg.HEADPICGETTYPE.BattlestageShop => Texts.Get("BP_Tips_Portrait"),
            Msg.HEADPICGETTYPE.Activity => Texts.Get("RIC_Need_Activity"),
            Msg.HEADPICGETTYPE.BattlestageAwward => Texts.Get("RIC_Need_BPSeason"),
            _ => AwardTips.Of(new() { Type = _type, Para = { (int)_id } })?.Content,
        };
    }
}
