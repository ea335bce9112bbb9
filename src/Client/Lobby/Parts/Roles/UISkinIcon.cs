namespace Skirmish.Client;

/// <summary>An outfit in a selection list.</summary>
public sealed class UISkinIcon : Component
{
    public Image Icon;
    public Label TxtName;
    public Image Frame;
    public SceneNode ObjLock;

    /// <summary>Shown if the player has the outfit on trial.</summary>
    public SceneNode ImgExp;

    /// <summary>Shown if the fighter is wearing the outfit.</summary>
    public SceneNode ObjUse;
    public SceneNode ObjSelect;

    private SkinData _skin;
    private Action<SkinData>? _clickAction;

    public void SetSkinData(SkinData skin, bool selected, Action<SkinData> click)
    {
        (_skin, _clickAction) = (skin, click);
        Icon.Sprite = RolePictures.PortraitOf(skin);
        Icon.Color = skin.IsOwn ? Color.White : Theme.Locked;
        TxtName.Text = skin.Title;
        Rarity.Of(skin.Quality).Frame(Frame);
        ObjLock.SetActive(!skin.IsOwn);
        ImgExp.SetActive(skin.IsExperiencing);
        ObjUse.SetActive(skin.IsUse);
        ObjSelect.SetActive(selected);
    }

    [Control]
    private void OnClick() => _clickAction?.Invoke(_skin);
}
