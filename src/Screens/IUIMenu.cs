namespace Skirmish.Screens;

/// <summary>A screen as those see it who keep order among screens.</summary>
public interface IUIMenu
{
    bool IsPopup { get; }

    /// <summary>What it is drawn on, the lowest first. An entry may be empty.</summary>
    Canvas[] CanvasList { get; }

    void Close();
}
