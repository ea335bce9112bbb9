namespace Skirmish.Screens;

/// <summary>A heading that opens and closes what lies below it.</summary>
public sealed class UIFoldout : Component, IClicked
{
    public Image TargetGraphic;
    public Sprite? SpriteOpen;
    public Sprite? SpriteNormal;
    public SceneNode FoldoutNode;

    protected override void OnCreate() => Refresh();

    void IClicked.OnClick(Pointer pointer)
    {
        FoldoutNode.SetActive(!FoldoutNode.ActiveSelf);
        Refresh();
    }

    private void Refresh() => TargetGraphic.Sprite = FoldoutNode.ActiveSelf ? SpriteOpen : SpriteNormal;
}
