namespace Skirmish.Client;

/// <summary>A screen as those see it who keep order among screens.</summary>
public interface IUIMenu
{
    bool IsPopup { get; }

    void Close();
}
