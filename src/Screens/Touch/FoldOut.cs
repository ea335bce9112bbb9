namespace Skirmish.Screens;

/// <summary>A button, and what it folds out over its screen. Escape folds that away before anybody else hears it.</summary>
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

    // Who plays with his fingers may touch something else meanwhile.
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
