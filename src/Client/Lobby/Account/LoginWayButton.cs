namespace Skirmish.Client;

/// <summary>The button for a login channel.</summary>
public sealed class LoginWayButton : Component
{
    public Label TxtName;

    private Action _onClick;

    public void Init(string text, Action onClick) => (TxtName.Text, _onClick) = (text, onClick);

    [Control]
    private void OnClick() => _onClick();
}
