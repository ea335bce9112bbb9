namespace Skirmish.Client;

/// <summary>A colour in a selection list.</summary>
public sealed class LogoColor : Component
{
    public Image Paint;
    public SceneNode Chosen;

    private Action? _choose;

    public void Show(Color color, bool isChosen, Action choose)
    {
        (Paint.Color, _choose) = (color, choose);
        Chosen.SetActive(isChosen);
    }

    [Control] private void OnChoose() => _choose?.Invoke();
}
