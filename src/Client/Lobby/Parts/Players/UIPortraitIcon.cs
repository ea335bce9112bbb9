/*
 * Shows one picture and decides on a press between the owner's callback and a hint from
 * PictureSource. Initialize has to run first, since it sets the type and id that the ownership
 * check reads.
 */
namespace Skirmish.Client;

/// <summary>A portrait or a frame in a selection list. Pressing a locked one tells where to get it.</summary>
public sealed class UIPortraitIcon : Component
{
    public Image Icon;
    public SceneNode Lock;
    public SceneNode ImgSel;

    private Msg.ITEMTYPE _type;
    private Action<uint>? _clickAction;

    public uint PortraitId { get; private set; }

    /// <summary>
    /// Evaluated on each read, so a press uses the current ownership, while tint and lock stay as
    /// Initialize set them.
    /// </summary>
    private bool CanUse => _type == Msg.ITEMTYPE.HeadPic
        ? SelfPlayerInfo.Instance.HasPortrait(PortraitId)
        : SelfPlayerInfo.Instance.HasPictureFrame(PortraitId);

    public void Initialize(Msg.ITEMTYPE type, uint id, bool selected, Action<uint> clickAction)
    {
        _type = type;
        PortraitId = id;
        _clickAction = clickAction;
        // A frame's look depends on the VIP level; level 0 is drawn as level 1.
        if (type == Msg.ITEMTYPE.HeadPic)
            Util.SetPortraitContent(Icon, id);
        else
            Util.SetPictureFrameContent(Icon, id, Math.Max(1, SelfPlayerInfo.Instance.PlayerInfo.VipLvl));
        Icon.Color = CanUse ? Color.White : Theme.Locked;
        Lock.SetActive(!CanUse);
        ImgSel.SetActive(selected);
    }

    [Control]
    private void OnClick()
    {
        if (CanUse)
            _clickAction?.Invoke(PortraitId);
        else if (PictureSource.Of(_type, PortraitId) is { Length: > 0 } source)
            UIPopupTips.Show(source);
    }
}
