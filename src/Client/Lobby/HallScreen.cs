namespace Skirmish.Client;

/// <summary>A screen of the lobby with a back button.</summary>
public abstract class HallScreen<T> : UIMenu<T> where T : HallScreen<T>
{
    [Control]
    protected void GoBack() => HallState.GoBack();
}
