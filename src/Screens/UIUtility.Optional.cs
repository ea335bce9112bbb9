namespace Skirmish.Screens;

/// <content>Helpers for optional parts of templates.</content>
public static partial class UIUtility
{
    public static void SetText(Label? label, string text)
    {
        if (label)
            label.Text = text;
    }

    public static void SetSprite(Image? image, Sprite? sprite)
    {
        if (image)
            image.Sprite = sprite;
    }

    public static void SetActive(SceneNode? node, bool active)
    {
        if (node)
            node.SetActive(active);
    }

    public static void SetActive(Component? component, bool active)
    {
        if (component)
            component.SceneNode.SetActive(active);
    }
}
