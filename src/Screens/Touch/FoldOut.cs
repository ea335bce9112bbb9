namespace Skirmish.Screens;

/// <summary>A button that opens a panel. The Escape key closes the panel before other code can handle it.</summary>
public class FoldOut : Component, IFocused
{
    public SceneNode Panel;

    protected override void OnDisable() => Fold();

    [Control]
    protected void OnPressOpener()
    {
        if (Panel.ActiveSelf)
        {
            Fold();
            return;
        }
        Panel.SetActive(true);
        Focus.Set(SceneNode);
    }

    public void Fold()
    {
        Panel.SetActive(false);
        if (Focus.Node == SceneNode)
            Focus.Set(null);
    }

    // With touch input, the panel stays open when another element is touched.
    void IFocused.OnBlur()
    {
        if (!Pointers.IsTouched)
            Panel.SetActive(false);
    }

    bool IFocused.OnKey(Key key)
    {
        if (key != Key.Escape || !Panel.ActiveSelf)
            return false;
        Fold();
        return true;
    }
}
