namespace Skirmish.Screens;

/// <summary>A header that expands and collapses its content.</summary>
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
