namespace Skirmish.Screens;

/// <summary>A screen, as seen by the classes that manage screens.</summary>
public interface IUIMenu
{
    bool IsPopup { get; }

    /// <summary>The screen's canvases in sorting order. Elements can be null.</summary>
    Canvas[] CanvasList { get; }

    void Close();
}
